/*
 * Holds the fixed stock data and draws a picture for an item. Each row of groups crosses its names
 * with its sizes, and makeItems turns every such pair into one item. The order of rows, names and
 * sizes therefore decides which number an item gets.
 */
import { drawing } from '../work-orders/pictures.ts';
import type { StoredFile } from '../back-end.ts';

/**
 * The position is the identity: items store it plus one, so 'Plumbing' is 1 and 'Lift' is 5.
 * Moving an entry changes what the rows of groups point to. The first two letters also begin the
 * item code, as FI for 'Fire Services'.
 */
export const categories = ['Plumbing', 'Electrical', 'Air-conditioning', 'Fire Services', 'Lift', 'Cleaning'];
export const stockTypes = ['Spare Part', 'Consumable', 'Tool', 'Safety Equipment'];

/**
 * Both numbers are zero-based positions: 3 and 2 mean 'Fire Services' and 'Tool'. Brands can't be
 * empty, because makeItems reads the first one.
 */
type Group = [category: number, stockType: number, names: string[], sizes: string[], brands: string[]];

/** What a property company keeps in its stores. */
export const groups: Group[] = [
  [
    0,
    0,
    ['Gate valve, brass', 'Ball valve, stainless steel', 'Float valve', '浮球閥連膠波'],
    ['15 mm', '25 mm', '40 mm', '50 mm'],
    ['Kwong Lee', 'Aldermere'],
  ],
  [0, 1, ['PTFE tape', 'Pipe sealant'], ['12 mm', '19 mm'], ['Aldermere']],
  [
    1,
    0,
    ['LED tube, cool white', 'Emergency light with battery', 'Miniature circuit breaker', '樓梯燈感應器'],
    ['600 mm', '1200 mm', '16 A', '32 A'],
    ['Lumina', 'Hartwell'],
  ],
  [
    2,
    0,
    ['Fan coil filter', 'Condensate pump', 'Belt for air handling unit'],
    ['A42', 'B56', 'B63'],
    ['Norvent'],
  ],
  [3, 3, ['Fire hose nozzle', 'Smoke detector head', 'Extinguisher, CO2'], ['2 kg', '5 kg'], ['Hartwell']],
  [4, 0, ['Door roller', 'Landing button, braille'], ['Left', 'Right'], ['Orbis']],
  [5, 1, ['Floor detergent', 'Microfibre cloth', '垃圾袋（黑色）'], ['5 L', '100 pcs'], ['Pureline']],
  [3, 2, ['Torque wrench', 'Insulation tester'], ['1/2"', '500 V'], ['Hartwell']],
];

/**
 * Drawn for a canvas of 960 by 720. The remainder of the item number picks one, so item 7 gets the
 * second shape.
 */
const shapes = [
  '<path d="M200 330h560v90H200z" fill="#c79b4b"/><path d="M420 200h120v150H420z" fill="#b5883a"/><path d="M330 150h300v60H330z" fill="#b3322b"/>',
  '<rect x="120" y="300" width="720" height="90" rx="45" fill="#fdfdf5" stroke="#aeb6b8" stroke-width="10"/><path d="M90 320h40v50H90zM830 320h40v50h-40z" fill="#7d8588"/>',
  '<rect x="260" y="170" width="440" height="380" rx="24" fill="#e9ecec" stroke="#5f686b" stroke-width="12"/><circle cx="480" cy="360" r="120" fill="#9aa5a8"/>',
];

/** The item on a table, as the storekeeper photographs it. */
export const itemPicture = (itemID: number): StoredFile =>
  drawing(960, 720, `<rect width="960" height="720" fill="#dfe3e1"/>${shapes[itemID % shapes.length]}`);
