/** The estate that Brellin looks after. Families build their own records on these sites and buildings. */
export interface Site extends Place {
  region: 'HK' | 'PRC';
  buildings: Building[];
}

export interface Building extends Place {
  /** Patrols take a photo with the front camera at each of its checkpoints. */
  frontPhotos: boolean;
  floors: Floor[];
}

export interface Floor {
  id: number;
  buildingId: number;
  description: string;
}

interface Place {
  id: number;
  /** No two places of a kind share one. */
  code: string;
  name: string;
  hkName: string;
  cnName: string;
  moduleType: Module[];
}

/** What a place takes part in. Near misses are "DEFECT"; patrols and general defects are "PATROL". */
export type Module = 'DEFECT' | 'PATROL';

type Names = [code: string, en: string, tc: string, sc: string];
type BuildingRow = [...names: Names, floors: number, more?: Partial<Building>];

const nearMissesOnly = { moduleType: ['DEFECT'] } satisfies Partial<Place>;

export function makeSites(): Site[] {
  return [
    site(
      1,
      'HK',
      ['HVC', 'Harbour View Centre', '海景中心', '海景中心'],
      [
        ['T1', 'Tower 1', '第一座', '第一座', 6],
        ['T2', 'Tower 2', '第二座', '第二座', 8, { frontPhotos: true }],
        ['POD', 'Podium', '平台', '平台', 2, nearMissesOnly],
      ],
    ),
    site(
      2,
      'HK',
      ['KTP', 'Kestrel Trade Plaza', '隼鷹貿易廣場', '隼鹰贸易广场'],
      [
        ['MAIN', 'Main Block', '主樓', '主楼', 7],
        ['CP', 'Car Park', '停車場', '停车场', 2],
      ],
    ),
    site(
      3,
      'HK',
      ['LCG', 'Lychee Court', '荔景廣場', '荔景广场'],
      [['MALL', 'Shopping Arcade', '商場', '商场', 3, nearMissesOnly]],
      nearMissesOnly,
    ),
    site(
      4,
      'PRC',
      ['GZR', 'Pearl Bank Centre Guangzhou', '廣州珠岸中心', '广州珠岸中心'],
      [
        ['A', 'Block A', 'A座', 'A座', 6],
        ['B', 'Block B', 'B座', 'B座', 6],
      ],
    ),
    site(
      5,
      'PRC',
      ['SHM', 'Bright Shore Plaza Shanghai', '上海明岸廣場', '上海明岸广场'],
      [['ML', 'Mall', '商場', '商场', 4]],
    ),
  ];
}

function site(
  id: number,
  region: Site['region'],
  names: Names,
  buildings: BuildingRow[],
  more?: Partial<Site>,
): Site {
  return {
    ...place(id, names),
    region,
    buildings: buildings.map(([code, en, tc, sc, floors, fields], index) => {
      const buildingId = id * 100 + index + 1;
      return {
        ...place(buildingId, [code, en, tc, sc]),
        frontPhotos: false,
        floors: Array.from({ length: floors }, (_, floor) => ({
          id: buildingId * 100 + floor,
          buildingId,
          description: floor === 0 ? 'G/F' : `${floor}/F`,
        })),
        ...fields,
      };
    }),
    ...more,
  };
}

function place(id: number, [code, name, hkName, cnName]: Names): Place {
  return { id, code, name, hkName, cnName, moduleType: ['DEFECT', 'PATROL'] };
}
