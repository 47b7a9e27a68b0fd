import type { Id } from '../../api';
import type { AlbumEntry, AlbumForm } from '../records';
import { type Directory, emptyDirectory } from './directoryChain';

export type FamilyPicker = 'month' | 'category';

export interface AlbumListState extends AlbumForm {
  /** The last response, and what the family's filters leave of it. */
  rawData: AlbumEntry[];
  dataSource: AlbumEntry[];
  /** False while the screen's own busy indicator hides a fetch. */
  loaded: boolean;
  showEmptyText: boolean;
  /** The last fetch got no response. */
  hasFailed: boolean;
  isRefreshing: boolean;

  /** What is chosen in the family's wheels; empty for everything. */
  month: string;
  category: string;
  searchKeyWordValue: string;

  directory: Directory;
  /** In the order in which they were chosen. They stay chosen when they are out of sight. */
  removeAlbumIdArr: Id[];
  /** The album in the edit dialog. */
  targetId: Id;
}

export const emptyForm = (today: string) => ({
  targetId: '',
  album_nameValue: today,
  switch_downloadOnOff: true,
  switch_publishOnOff: true,
});

export const formOf = (album: AlbumEntry) => ({
  targetId: album.id,
  album_nameValue: album.name,
  switch_downloadOnOff: album.download_status === 'Y',
  switch_publishOnOff: album.publish_status === 'Y',
});

/** Equal for forms that say the same. */
export const formText = ({ album_nameValue, switch_downloadOnOff, switch_publishOnOff }: AlbumForm): string =>
  [switch_downloadOnOff, switch_publishOnOff, album_nameValue.trim()].join(' ');

export const firstState = (today: string): AlbumListState => ({
  ...emptyForm(today),
  rawData: [],
  dataSource: [],
  loaded: true,
  showEmptyText: false,
  hasFailed: false,
  isRefreshing: false,
  month: '',
  category: '',
  searchKeyWordValue: '',
  directory: emptyDirectory,
  removeAlbumIdArr: [],
});
