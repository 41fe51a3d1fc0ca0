/** The estate that Brellin looks after. Features build their own records on these sites and buildings. */
export interface Site {
  id: number;
  code: string;
  name: string;
  region: 'HK' | 'PRC';
  buildings: Building[];
}

export interface Building {
  id: number;
  code: string;
  name: string;
  floors: Floor[];
}

export interface Floor {
  id: number;
  description: string;
}

export function makeSites(): Site[] {
  return [
    site(1, 'HVC', 'Harbour View Centre', 'HK', [
      ['T1', 'Tower 1', 6],
      ['T2', 'Tower 2', 8],
      ['POD', 'Podium', 2],
    ]),
    site(2, 'KTP', 'Kestrel Trade Plaza', 'HK', [
      ['MAIN', 'Main Block', 7],
      ['CP', 'Car Park', 2],
    ]),
    site(3, 'LCG', '荔景廣場 Lychee Court', 'HK', [['MALL', 'Shopping Arcade', 3]]),
    site(4, 'GZR', '广州珠岸中心', 'PRC', [
      ['A', 'A座', 6],
      ['B', 'B座', 6],
    ]),
    site(5, 'SHM', '上海明岸广场', 'PRC', [['ML', '商场', 4]]),
  ];
}

function site(
  id: number,
  code: string,
  name: string,
  region: Site['region'],
  buildings: [code: string, name: string, floors: number][],
): Site {
  return {
    id,
    code,
    name,
    region,
    buildings: buildings.map(([buildingCode, buildingName, floors], index) => {
      const buildingId = id * 100 + index + 1;
      return {
        id: buildingId,
        code: buildingCode,
        name: buildingName,
        floors: Array.from({ length: floors }, (_, floor) => ({
          id: buildingId * 100 + floor,
          description: floor === 0 ? 'G/F' : `${floor}/F`,
        })),
      };
    }),
  };
}
