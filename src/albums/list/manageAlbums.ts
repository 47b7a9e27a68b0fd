import type { Id } from '../../api';
import type { Client, ScreenBase } from '../../shell';
import { showMessage, showQuestion } from '../../ui';
import { createAlbum, deleteAlbum, updateAlbum } from '../calls';
import { ownerOf } from './directoryChain';
import type { AlbumListState } from './state';
import { langPackExt } from './texts';

interface List extends ScreenBase<'AlbumList', AlbumListState> {
  closeDialog(): void;
  _onRefresh(): void;
}

/** Sends one change at a time. A success is told, also after Back; a failure leaves everything as it was entered. */
async function send(
  list: List,
  success: 'addSuccessMsg' | 'editSuccessMsg' | 'removeSuccessMsg',
  request: (client: Client) => Promise<boolean>,
): Promise<boolean> {
  if (list.state.isSending) return false;
  const { client } = list.begin();
  list.setState({ isSending: true });
  const succeeded = await request(client);
  list.setState({ isSending: false });
  if (!succeeded || !client.isCurrent()) return false;

  const { alertTitle, alertMessage, alertButton } = langPackExt[list.language];
  showMessage(alertTitle.message, alertMessage[success], alertButton.confirm, () => {
    list.navigation.setParams({ removeAlbumMode: false });
    list._onRefresh();
  });
  return true;
}

export async function _createAlbumRequest(list: List): Promise<void> {
  const { state } = list;
  // While the chain runs, the lists are still those of the choice before.
  const owner = state.loaded ? ownerOf(state.directory) : undefined;
  if (!owner) return;
  const create = async (client: Client) => (await createAlbum(client, owner, state)).ok;
  if (await send(list, 'addSuccessMsg', create)) list.closeDialog();
}

export async function _editAlbumRequest(list: List): Promise<void> {
  const { state } = list;
  const update = async (client: Client) => (await updateAlbum(client, state.targetId, state)).ok;
  if (await send(list, 'editSuccessMsg', update)) list.closeDialog();
}

export function chooseForRemoval(list: List, removeAlbumIdArr: Id[]): void {
  list.setState({ removeAlbumIdArr });
  list.navigation.setParams({ removeAlbumIdArr });
}

/** One request after the other; the first failure leaves the rest chosen. */
const _removeAlbumRequest = (list: List) =>
  send(list, 'removeSuccessMsg', async (client) => {
    const ids = list.state.removeAlbumIdArr;
    for (const [index, id] of ids.entries()) {
      if (!client.isCurrent() || !(await deleteAlbum(client, id)).ok) return false;
      chooseForRemoval(list, ids.slice(index + 1));
    }
    return true;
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
