import type { Situation, Slice, World } from '.';

export const facePositions = ['front', 'left', 'right'] as const;

export interface AiPhoto {
  id: string;
  fileName: string;
  /** The logins of the children in it: the service recognises nobody by itself. */
  shows: string[];
  /** Its files are answered with 404. */
  lost?: boolean;
}

export interface AiAlbumSeed {
  /** The service knows one name, whatever the app's language. */
  name: string;
  photos: number;
  /** A wand album is searched for faces. Of a personal one each child gets the photos that show it. */
  kind: 'wand' | 'plain' | 'personal';
  readOnly?: boolean;
}

export type AiAlbum = Omit<AiAlbumSeed, 'photos'> & { displayId: string; photos: AiPhoto[] };

export interface ReferencePhoto {
  id: string;
  position: string;
  type: string;
  /** Below the school's origin. */
  path: string;
}

/** What the service keeps for one child. */
export interface AiChild {
  consent: boolean;
  faces: ReferencePhoto[];
  /** What became of the last foundation photo. It outlasts the photos themselves. */
  status: 'none' | 'valid' | 'process' | 'reject';
  /** Photo ids, the oldest bookmark first. */
  bookmarks: string[];
  /** By photo id: whether the parent said that the child is in it. */
  nameTags: Map<string, boolean>;
}

declare module '.' {
  interface World {
    aiAlbums: AiAlbum[];
    /** By login; see `aiChild`. */
    aiChildren: Map<string, AiChild>;
  }
  interface Situation {
    aiAlbums?: AiAlbumSeed[];
    /** Lok Yi and her brother have consent and faces, with this outcome. */
    faceStatus?: Exclude<AiChild['status'], 'none'>;
  }
  interface SituationNames {
    aiAlbums: keyof typeof situations;
  }
}

const usualAlbums: AiAlbumSeed[] = [
  { name: '運動會 Sports Day', photos: 45, kind: 'wand' },
  { name: '參觀農場 Farm Visit', photos: 7, kind: 'wand' },
  { name: '美勞時間 Art Time', photos: 5, kind: 'plain' },
  { name: '聖誕表演 Christmas Show', photos: 6, kind: 'wand', readOnly: true },
  { name: '圖書角 Reading Corner', photos: 0, kind: 'plain' },
  { name: '成長點滴 Growing Up', photos: 7, kind: 'personal' },
];

/** Lok Yi is in the first photo and every third from there, her brother and Sze Long in the ones between. */
const inTurn = ['lokyi', 'lokhim', 'szelong'];

function makeAlbum(seed: AiAlbumSeed, index: number): AiAlbum {
  const id = 701 + index;
  const photos = Array.from({ length: seed.photos }, (_, at) => ({
    id: String(id * 10_000 + at + 1),
    fileName: `IMG_${at + 1}.jpg`,
    shows: [inTurn[at % inTurn.length]!],
  }));
  return { ...seed, displayId: `A${id}`, photos };
}

const newChild = (): AiChild => ({ consent: false, faces: [], status: 'none', bookmarks: [], nameTags: new Map() });

function setUpChild(login: string, status: AiChild['status']): [string, AiChild] {
  const path = `/pictures/faces/${login}.png`;
  const faces = facePositions.map((position) => ({ id: `${login}-${position}`, position, type: 'addition', path }));
  return [login, { ...newChild(), consent: true, faces, status }];
}

export const slice: Slice<'aiAlbums' | 'aiChildren'> = {
  aiAlbums: ({ aiAlbums = usualAlbums }) => aiAlbums.map(makeAlbum),
  aiChildren: ({ faceStatus }) =>
    new Map(faceStatus && ['lokyi', 'lokhim'].map((login) => setUpChild(login, faceStatus))),
};

export function aiChild({ aiChildren }: World, login: string): AiChild {
  const child = aiChildren.get(login) ?? newChild();
  aiChildren.set(login, child);
  return child;
}

export function findAiPhoto({ aiAlbums }: World, id: string): { album: AiAlbum; photo: AiPhoto } | undefined {
  for (const album of aiAlbums) {
    const photo = album.photos.find((one) => one.id === id);
    if (photo) return { album, photo };
  }
  return undefined;
}

export const situations = {
  'faces not set up': {},
  'faces set up': { faceStatus: 'valid' },
  'faces in process': { faceStatus: 'process' },
  'faces rejected': { faceStatus: 'reject' },
} satisfies Record<string, Situation>;
