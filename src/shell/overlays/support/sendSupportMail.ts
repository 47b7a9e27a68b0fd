import { fillIn } from '../../../lib/languages';
import { device } from '../../../platform/device';
import { mail } from '../../../platform/mail';
import { settings } from '../../../platform/settings';
import { system } from '../../../platform/system';
import { showMessage } from '../../../ui/alert';
import type { RootState } from '../../rootState';
import { langPack } from '../../texts';
import { mailPack } from './texts';

/** As the support mails name it. */
export const deviceType = (): string => (device.isTablet ? 'Tablet' : 'Phone');

/** Opens a mail that tells the customer service who writes, and from which phone; then says what became of it. */
export async function sendSupportMail(root: Readonly<RootState>, kind: 'general' | 'noNotification'): Promise<void> {
  const { language, appTitle: appName, version, build, asyncStorage: member } = root;
  const { subject, opening, labels } = mailPack[language];
  const { message, iGotIt, mailResponse, open, close } = langPack[language];
  const name = `name_${language}` as const;
  const facts = [
    [labels.region, root.region.toUpperCase()],
    [labels.school, member.school[name]],
    [labels.accountType, member.user_type],
    [labels.grade, member.grade[name]],
    [labels.class, member.class[name]],
    [labels.accountId, member.account_id],
    [labels.userId, member.id],
    [labels.userName, (language === 'english' && member.name_english) || member.name],
    [labels.pushToken, root.deviceId],
    [labels.notifications, root.notificationStatus ? open : close],
    [labels.system, `${system.os.toUpperCase()} ${system.version}`],
    [labels.brand, device.brand],
    [labels.model, device.model],
    [labels.deviceType, deviceType()],
  ];
  const outcome = await mail
    .compose({
      to: [settings.supportEmail],
      subject: fillIn(subject[kind], { appName, version, build }),
      body: [opening[kind], '', '', ...facts.map(([label, value]) => `${label}${value || 'N/A'}`)].join('\n'),
    })
    .catch(() => 'error' as const);
  if (outcome !== 'unknown') showMessage(message, mailResponse[outcome], iGotIt);
}
