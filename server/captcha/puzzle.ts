import { randomInt, randomUUID } from 'node:crypto';

/** A piece is missing from a picture; whoever slides it to its place is a person. */
export interface Puzzle {
  token: string;
  /** Where the piece belongs, in pixels. */
  left: number;
  top: number;
  /** Given out for the solution, and good for one report. */
  captchaVerification?: string;
}

const width = 335;
const height = 200;
const size = 50;
/** How far beside its place a piece may lie. */
const tolerance = 6;

export const makePuzzle = (): Puzzle => ({
  token: randomUUID(),
  left: randomInt(size + 20, width - size),
  top: randomInt(10, height - size - 10),
});

export const isSolvedBy = ({ left }: Puzzle, answer: unknown): boolean =>
  Math.abs(Number(answer) - left) <= tolerance;

const view = `
  <rect width="${width}" height="${height}" fill="#cfdde3"/>
  <circle cx="262" cy="48" r="22" fill="#f3d9a4"/>
  <path d="M0 150 70 84l52 44 60-70 92 78 61-40v104H0z" fill="#9db08f"/>
  <path d="M34 200V92h46v108zM96 200V62h38v138zM158 200v-92h60v92zM232 200V76h32v124zM276 200v-84h42v84z" fill="#796f58"/>
  <path d="M42 102h8v8h-8zm20 0h8v8h-8zm42-28h6v8h-6zm14 0h6v8h-6zm52 46h10v8h-10zm24 0h10v8h-10zm46-32h6v8h-6zm46 40h8v8h-8z" fill="#f7f2e9"/>`;

const drawn = (box: string, content: string) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}">${content}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
};

/** The puzzle as the app gets it: both pictures as data URLs, and how high the piece lies. */
export function shown({ token, left, top }: Puzzle) {
  const place = `<rect x="${left}" y="${top}" width="${size}" height="${size}" rx="6"`;
  const rim = 'stroke="#fff" stroke-width="2"';
  return {
    token,
    top,
    picture: drawn(`0 0 ${width} ${height}`, `${view}${place} fill="#0008" ${rim}/>`),
    piece: drawn(`${left} ${top} ${size} ${size}`, `${view}${place} fill="none" ${rim}/>`),
  };
}
