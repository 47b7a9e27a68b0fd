import { type ApiResponse, type Id, isLost } from '../../api';
import { type Client, type ScreenBase, tellUnknownOutcome } from '../../shell';
import { showMessage, showQuestion } from '../../ui';
import { createAlbum, deleteAlbum, getAlbumsOf, updateAlbum } from '../calls';
import type { AlbumEntry } from '../records';
import { ownerOf } from './directoryChain';
import type { AlbumListState } from './state';
import { langPackExt } from './texts';

interface List extends ScreenBase<'AlbumList', AlbumListState> {
  readonly dialogVisit: object;
  closeDialog(): void;
  _onRefresh(): void;
}

/** "unknown": the response was lost, and nothing tells whether the change was carried out. */
type Outcome = 'done' | 'failed' | 'unknown';

const outcomeOf = (response: ApiResponse<unknown>): Outcome =>
  response.ok ? 'done' : isLost(response) ? 'unknown' : 'failed';

const tellFailure = ({ language }: List): void => {
  const { alertTitle, alertMessage, alertButton } = langPackExt[language];
  showMessage(alertTitle.message, alertMessage.failed, alertButton.confirm);
};

/** Sends one change at a time, and tells its outcome, also after Back. A failure leaves everything as it was entered. */
const send = (
  list: List,
  success: 'addSuccessMsg' | 'editSuccessMsg' | 'removeSuccessMsg',
  request: (client: Client) => Promise<Outcome>,
): Promise<void> =>
  list.unlessRunning('album', async () => {
    const { client } = list.begin();
    const { dialogVisit } = list;
    list.setState({ isSending: true });
    const outcome = await request(client);
    list.setState({ isSending: false });
    if (!client.isCurrent()) return;
    if (outcome === 'unknown') return tellUnknownOutcome(client);
    if (outcome === 'failed') return tellFailure(list);

    const { alertTitle, alertMessage, alertButton } = langPackExt[list.language];
    showMessage(alertTitle.message, alertMessage[success], alertButton.confirm, () => {
      list.navigation.setParams({ removeAlbumMode: false });
      list._onRefresh();
    });
    if (success !== 'removeSuccessMsg' && dialogVisit === list.dialogVisit) list.closeDialog();
  });

export function _createAlbumRequest(list: List): void {
  const { state } = list;
  // While the chain runs, the lists are still those of the choice before.
  if (!state.loaded) return;
  const owner = ownerOf(state.directory);
  if (!owner) return tellFailure(list);
  void send(list, 'addSuccessMsg', async (client) => {
    const response = await createAlbum(client, owner, state);
    if (!isLost(response) || !client.isCurrent()) return outcomeOf(response);
    // A second album of that name would be stored beside the first. So the school's list says whether there is one.
    const albums = await getAlbumsOf(client, owner);
    const isNew = ({ id }: AlbumEntry) => !state.rawData.some((album) => album.id === id);
    const isThere = albums?.some((album) => album.name === state.album_nameValue && isNew(album));
    return isThere ? 'done' : 'unknown';
  });
}

export function _editAlbumRequest(list: List): void {
  const { state } = list;
  void send(list, 'editSuccessMsg', async (client) => outcomeOf(await updateAlbum(client, state.targetId, state)));
}

export function chooseForRemoval(list: List, removeAlbumIdArr: Id[]): void {
  list.setState({ removeAlbumIdArr });
  list.navigation.setParams({ removeAlbumIdArr });
}

/** One request after the other; the first failure leaves the rest chosen. A lost response leaves that to the list. */
const _removeAlbumRequest = (list: List) =>
  send(list, 'removeSuccessMsg', async (client) => {
    const ids = list.state.removeAlbumIdArr;
    for (const [index, id] of ids.entries()) {
      if (!client.isCurrent()) return 'failed';
      const response = await deleteAlbum(client, id);
      if (isLost(response)) list._onRefresh();
      if (!response.ok) return outcomeOf(response);
      chooseForRemoval(list, ids.slice(index + 1));
    }
    return 'done';
  });

export function askToRemove(list: List): void {
  const { alertTitle, alertMessage, alertButton } = langPackExt[list.language];
  showQuestion({
    title: alertTitle.message,
    message: alertMessage.removeAlbumMsg,
    buttons: [
      { text: alertButton.cancel, style: 'cancel' },
      { text: alertButton.confirm, onPress: () => void _removeAlbumRequest(list) },
    ],
  });
}
