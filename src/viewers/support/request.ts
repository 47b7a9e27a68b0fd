import { fillIn } from '../../lib/languages';
import type { RootState } from '../../shell';
import type { SupportParams } from '../params';
import { issueTypes } from './issueTypes';
import { serviceRegion } from './regions';
import { formPack } from './texts';

type SupportType = SupportParams['supportType'];

/** What the person has entered. */
export interface SupportRequest {
  iAm: 'parent' | 'teacher';
  /** The child's, or the teacher's own. */
  name: string;
  schoolName: string;
  phoneNumber: string;
  /** Positions in their lists; -1 for none. */
  mainTypeIndex: number;
  subTypeIndex: number;
  remark: string;
}

export const emptyRequest: SupportRequest = {
  iAm: 'parent',
  name: '',
  schoolName: '',
  phoneNumber: '',
  mainTypeIndex: -1,
  subTypeIndex: -1,
  remark: '',
};

/** The last category says nothing by itself. */
export const needsRemark = ({ mainTypeIndex }: SupportRequest, supportType: SupportType): boolean =>
  mainTypeIndex === issueTypes[supportType].length - 1;

export function isComplete(request: SupportRequest, supportType: SupportType): boolean {
  const { iAm, name, schoolName, phoneNumber, mainTypeIndex, remark } = request;
  if (name === '' || schoolName === '' || mainTypeIndex < 0) return false;
  return (iAm === 'teacher' || phoneNumber !== '') && (remark !== '' || !needsRemark(request, supportType));
}

export function emailCode({ mainTypeIndex, subTypeIndex, remark }: SupportRequest, supportType: SupportType): string {
  const parts = ['TF', supportType === 'prelogin' ? 'PRE' : 'POS', mainTypeIndex + 1, subTypeIndex + 1, remark && 'R'];
  return parts.filter(Boolean).join('_');
}

/** What the mail tells of the app and the phone. */
export interface Sender extends Pick<RootState, 'language' | 'region' | 'appTitle' | 'version' | 'build' | 'deviceId'> {
  member: Pick<RootState['asyncStorage'], 'id' | 'account_id' | 'acc_passport'>;
  /** "On" or "Off", in the language. */
  notifications: string;
  deviceModel: string;
  systemVersion: string;
}

export function supportMail(request: SupportRequest, supportType: SupportType, sender: Sender) {
  const { language, member, version, build } = sender;
  const { emailTitle, emailFieldName, regionJson } = formPack[language];
  const signedIn = supportType === 'postlogin';
  const mainType = issueTypes[supportType][request.mainTypeIndex];
  const subType = mainType?.subTypes[request.subTypeIndex];
  const aboutPush = signedIn && request.mainTypeIndex === 0;

  const block = (label: keyof typeof emailFieldName, value = '') => `${emailFieldName[label]}\n-${value}\n\n`;
  const blocks = [
    block('region', regionJson[serviceRegion(sender.region)]),
    block(request.iAm === 'parent' ? 'childName' : 'teacherName', request.name),
    block('schoolName', request.schoolName),
    block('phoneNumber', request.phoneNumber),
    block('mainType', mainType?.title[language]),
    subType && block('subType', subType[language]),
    request.remark && block('remark', request.remark),
    signedIn && block('accountId', `${member.id}(${member.account_id})`),
    signedIn && member.acc_passport && block('passport', member.acc_passport),
    block('deviceModel', sender.deviceModel),
    block('systemVersion', sender.systemVersion),
    aboutPush && block('messageId', sender.deviceId),
    aboutPush && block('messageSetting', sender.notifications),
    block('appVersion', signedIn ? `${version}(BUILD ${build})` : `${version}(${build})`),
  ];
  const values = { ZURERAZIRAD: sender.appTitle, emailCode: emailCode(request, supportType) };
  return { subject: fillIn(emailTitle[supportType], values).toUpperCase(), body: blocks.filter(Boolean).join('') };
}
