import { getConfig } from '../calls';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { stage } from './stages';

/**
 * Asks for the published version and offers the update when there is a newer one. Resolves once the person has closed
 * the dialog, which a forced update never allows. Versions are compared as texts.
 */
export async function _checkConfig(root: RootAccess): Promise<void> {
  await stage(root, 'checkUpdate');
  const { version } = root.state;
  const response = await getConfig(clientOf(root), version);
  if (!response.ok || response.data.current_version <= version) return;
  const { current_version, min_version, force_update, download_link } = response.data;
  await new Promise<void>((resolve) =>
    root.merge({
      displayUpdateModal: true,
      isForceUpdate: force_update === 'Y' || min_version > version,
      latestVersion: current_version,
      downloadLink: download_link,
      updateCallback: resolve,
    }),
  );
}
