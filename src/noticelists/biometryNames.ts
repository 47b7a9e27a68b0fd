import { languagePack } from '../lib/languages';

const touchId = { zh: 'Touch ID', cn: 'Touch ID', english: 'Touch ID' };
const faceId = { zh: 'Face ID', cn: 'Face ID', english: 'Face ID' };
const fingerprint = { zh: '指紋認證', cn: '指纹认证', english: 'Fingerprints' };
const face = { zh: '臉部識別', cn: '脸部识别', english: 'Face recognition' };

/** What each system's users call their biometry: beside the safeguard's switch, and in the question that offers it. */
export const biometryNames = languagePack({
  onSwitch: {
    face: { ios: faceId, android: face },
    fingerprint: { ios: touchId, android: fingerprint },
  },
  inQuestion: {
    face: { ios: faceId, android: { ...face, english: 'Face Recognition' } },
    fingerprint: { ios: { ...touchId, cn: 'TouchID' }, android: fingerprint },
  },
});
