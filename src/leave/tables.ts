import type { Translated } from '../lib/languages';

/** The sick reasons, in rising order of their ids. There are no 17 to 19. */
export const sicks: readonly { sickId: string; sickName: Translated }[] = [
  { sickId: '1', sickName: { zh: '發熱', cn: '发热', english: 'Fever' } },
  { sickId: '2', sickName: { zh: '頭痛', cn: '头痛', english: 'Headache' } },
  { sickId: '3', sickName: { zh: '痕癢', cn: '痕痒', english: 'Itchy skin' } },
  { sickId: '4', sickName: { zh: '出疹 - 面', cn: '出疹 - 面', english: 'Rashes on the face' } },
  { sickId: '5', sickName: { zh: '出疹 – 手', cn: '出疹 － 手', english: 'Rashes on the hands' } },
  { sickId: '6', sickName: { zh: '出疹 – 身', cn: '出疹 － 身', english: 'Rashes on the body' } },
  { sickId: '7', sickName: { zh: '口腔潰爛', cn: '口腔溃烂', english: 'Mouth ulcers' } },
  { sickId: '8', sickName: { zh: '水泡 – 手', cn: '水泡 － 手', english: 'Blisters on hands' } },
  { sickId: '9', sickName: { zh: '水泡 – 足', cn: '水泡 － 足', english: 'Blisters on feet' } },
  { sickId: '10', sickName: { zh: '肚痛', cn: '肚痛', english: 'Stomachache' } },
  { sickId: '11', sickName: { zh: '嘔吐', cn: '呕吐', english: 'Vomit' } },
  { sickId: '12', sickName: { zh: '肚瀉', cn: '肚泻', english: 'Diarrhoea' } },
  { sickId: '13', sickName: { zh: '結膜炎', cn: '结膜炎', english: 'Conjunctivitis' } },
  { sickId: '14', sickName: { zh: '咳嗽', cn: '咳嗽', english: 'Cough' } },
  { sickId: '15', sickName: { zh: '流鼻水', cn: '流鼻水', english: 'Runny nose' } },
  { sickId: '16', sickName: { zh: '喉嚨痛', cn: '喉咙痛', english: 'Sore throat' } },
  { sickId: '20', sickName: { zh: '傷風', cn: '伤风', english: 'Common cold' } },
  { sickId: '21', sickName: { zh: '季節性流行性感冒', cn: '季节性流行性感冒', english: 'Seasonal influenza' } },
  { sickId: '22', sickName: { zh: '手足口病', cn: '手足口病', english: 'Hand, foot and mouth disease' } },
  { sickId: '23', sickName: { zh: '水痘', cn: '水痘', english: 'Chickenpox' } },
  {
    sickId: '24',
    sickName: {
      zh: '傳染性急性結膜炎，俗稱「紅眼症」',
      cn: '传染性急性结膜炎，俗称「红眼症」',
      english: 'Acute infectious conjunctivitis',
    },
  },
  { sickId: '25', sickName: { zh: '腹瀉、嘔吐', cn: '腹泻丶呕吐', english: 'Diarrhoea and vomit' } },
  { sickId: '26', sickName: { zh: '德國麻疹', cn: '德国麻疹', english: 'Rubella' } },
  { sickId: '27', sickName: { zh: '玫瑰疹', cn: '玫瑰疹', english: 'Roseola infantum' } },
  { sickId: '28', sickName: { zh: '猩紅熱', cn: '猩红热', english: 'Scarlet fever' } },
  { sickId: '29', sickName: { zh: '肺炎', cn: '肺炎', english: 'Pneumonia' } },
  { sickId: '30', sickName: { zh: '頭蝨', cn: '头虱', english: 'Head lice infestation' } },
];

/** The consultation places. */
export const treatments: readonly { treatmentId: number; treatmentName: Translated }[] = [
  { treatmentId: 1, treatmentName: { zh: '私家診所', cn: '私家诊所', english: 'Private Clinic' } },
  { treatmentId: 2, treatmentName: { zh: '政府門診', cn: '政府门诊', english: 'Public Clinic' } },
  { treatmentId: 3, treatmentName: { zh: '私家醫院', cn: '私家医院', english: 'Private Hospital' } },
  {
    treatmentId: 4,
    treatmentName: { zh: '公立醫院(入院)', cn: '公立医院(入院)', english: 'Public Hospital(Admission)' },
  },
];
