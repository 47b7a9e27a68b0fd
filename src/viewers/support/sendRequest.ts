import { fillIn } from '../../lib/languages';
import { device } from '../../platform/device';
import { mail } from '../../platform/mail';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import { deviceType, type AppHandle } from '../../shell';
import { showMessage } from '../../ui';
import type { SupportParams } from '../params';
import { langPack } from '../texts';
import { serviceRegion } from './regions';
import { supportMail, type SupportRequest } from './request';
import { formPack } from './texts';

/**
 * Hands the request to the mail composer, and says what became of it. On iOS that alert leads to `onDone`, unless there is
 * no mail: then false comes back, too.
 */
export async function sendRequest(
  app: AppHandle,
  request: SupportRequest,
  supportType: SupportParams['supportType'],
  onDone: () => void,
): Promise<boolean> {
  const { language, region, asyncStorage: member, notificationStatus } = app.state;
  const { message, iGotIt } = langPack[language];
  const { mailResponse, open, close } = app._langPack[language];
  const isIos = system.os === 'ios';
  const emailAddress = settings.serviceEmail[serviceRegion(region)];
  const written = supportMail(request, supportType, {
    ...app.state,
    member,
    notifications: notificationStatus ? open : close,
    deviceModel: `${device.brand} ${device.model}${isIos ? '' : `(${deviceType()})`}`.toUpperCase(),
    systemVersion: `${system.os} ${system.version}`.toUpperCase(),
  });
  try {
    const outcome = await mail.compose({ to: [emailAddress], ...written });
    const responses = { ...mailResponse, error: formPack[language].mailError[system.os] };
    const isWritten = outcome !== 'cancelled' && outcome !== 'error';
    if (outcome !== 'unknown')
      showMessage(message, responses[outcome], iGotIt, isIos && isWritten ? onDone : undefined);
    return isWritten;
  } catch {
    showMessage(message, fillIn(formPack[language].noEmailService, { emailAddress }), iGotIt);
    return false;
  }
}
