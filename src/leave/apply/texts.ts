import { languagePack } from '../../lib/languages';
import { sharedTable } from '../texts';

export const newLangPack = languagePack({
  ...sharedTable,
  title: { zh: '告假申請', cn: '告假申请', english: 'Leave Application' },
  remarkText: {
    zh: '如需連續告假數天而日期段覆蓋了假期或週末日，請把告假分成兩個或以上申請。例如欲告3月12日至3月17日事假，而14日及15日為星期六日，這時候就要把3月12日至3月13日作為第一個申請，3月16日至3月17日則作為第二個申請。',
    cn: '如需连续告假数天而日期段覆盖了假期或周末日，请把告假分成两个或以上申请。例如欲告3月12日至3月17日事假，而14日及15日为星期六日，这时候要把3月12日至3月13日作为第一个申请，3月16日至3月17日则作为第二个申请。',
    english:
      'If you need to take leave that cover holidays or weekend days, please split the leave into 2 or more requests. For example, if you want to take personal leave from March 12 to March 17, and March 14 and 15 are Saturday and Sunday, you should submit one request for March 12 to March 13, and a separate request for March 16 to March 17.',
  },
  confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
  sickLeave: { zh: '病假', cn: '病假', english: 'Sick leave' },
  cannotChange: {
    zh: '體溫資料一經提交後，不能再更改及刪除，敬請準確填寫。',
    cn: '体温资料一经提交後，不能再更改及删除，敬请准确填写。',
    english:
      'The body temperature data cannot be edited or removed once you have submitted. Please fill in the data correctly.',
  },
  cannotChange2: {
    zh: '體溫資料一經提交後，不能再更改及刪除。',
    cn: '体温资料一经提交後，不能再更改及删除。',
    english: 'The body temperature data cannot be edited or removed once you have submitted.',
  },
  noDoctor: { zh: '沒往診症', cn: '没往诊症', english: 'No Consultation' },
  chooseSymptom: { zh: '病徵', cn: '病徵', english: 'Symptoms' },
  done: { zh: '完成', cn: '完成', english: 'Done' },
  submit: { zh: '提交申請', cn: '提交申请', english: 'Submit Application' },
  update: { zh: '更改申請', cn: '更改申请', english: 'Update Application' },
  delete: { zh: '取消申請', cn: '取消申请', english: 'Cancel Application' },
  todayWarn: {
    zh: '日期不能小於今天日期"%today%"。',
    cn: '日期不能小於今天日期"%today%"。',
    english: 'The date cannot be smaller than today "%today%".',
  },
  yearStartWarn: {
    zh: '日期不能小於學年開始日"%yearStartDate%"。',
    cn: '日期不能小於学年开始日"%yearStartDate%"。',
    english: 'The date cannot be smaller than the year start date "%yearStartDate%".',
  },
  yearEndWarn: {
    zh: '日期不能大於學年結束日"%yearEndDate%"。',
    cn: '日期不能大於学年结束日"%yearEndDate%"。',
    english: 'The date cannot be larger than the year end date "%yearEndDate%".',
  },
  startDateWarn: {
    zh: '"開始日期"必須小於"結束日期"，請先重設"結束日期"。',
    cn: '"开始日期"必须小於"结束日期"，请先重设"结束日期"。',
    english: 'The Start Date must be smaller than the End Date. Please re-select the End Date first.',
  },
  endDateWarn: {
    zh: '"結束日期"必須大於"開始日期"，請先重設"開始日期"。',
    cn: '"结束日期"必须大於"开始日期"，请先重设"开始日期"。',
    english: 'The End Date must be larger than the Start Date. Please re-select the Start Date first.',
  },
  applyWarn1: {
    zh: '日期"%applyDate%"本身已經有"待處理"的申請存在，如要更改，請編輯原來的申請。',
    cn: '日期"%applyDate%"本身已经有"待处理"的申请存在，如要更改，请编辑原来的申请。',
    english:
      'There is an existing "Pending Leave Application " on "%applyDate%". If you want to make changes, please edit the original application.',
  },
  applyWarn3: {
    zh: '日期"%applyDate%"本身已經有"已審批"的申請存在，如要更改告假細節，請跟校方聯絡。',
    cn: '日期"%applyDate%"本身已经有"已审批"的申请存在，如要更改告假细节，请跟校方联络。',
    english:
      'There is an existing "Approved Leave Application " on "%applyDate%". If you want to change the leave details, please contact the school.',
  },
  uploadSuccess: {
    zh: '資料已成功上載。',
    cn: '资料已成功上载。',
    english: 'The application has been successfully uploaded.',
  },
  uploadFail: { zh: '資料上載不成功。', cn: '资料上载不成功。', english: 'The application upload was unsuccessful.' },
  noTemperature: {
    zh: '但體溫資料可能未送達，請於「體溫申報」查看。',
    cn: '但体温资料可能未送达，请于「体温申报」查看。',
    english: ' But the body temperature may not have arrived. Please check it under "Body Temperature".',
  },
  doYouConfirm: {
    zh: '是否確定取消申請？',
    cn: '是否确定取消申请？',
    english: 'Do you confirm to cancel the application?',
  },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  deleteSuccess: {
    zh: '資料已成功刪除。',
    cn: '资料已成功删除。',
    english: 'The application has been successfully deleted.',
  },
  deleteFail: { zh: '資料刪除不成功。', cn: '资料删除不成功。', english: 'The application deletion was unsuccessful.' },
  temperature2: { zh: '體溫:', cn: '体温:', english: 'Body Temperature:' },
  newRequest: { zh: '新增申請', cn: '新增申请', english: 'New Application' },
  addPhoto: { zh: '加入相片', cn: '加入相片', english: 'Add Photo' },
  replacePhoto: { zh: '更換相片', cn: '更换相片', english: 'Replace Photo' },
  removePhoto: { zh: '移除相片', cn: '移除相片', english: 'Remove Photo' },
});

/** The choice of the document's photo. */
export const langPack = languagePack({
  pleaseChoose: { zh: '請選擇', cn: '请选择', english: 'Please Choose' },
  takePhoto: { zh: '拍照', cn: '拍照', english: 'Take Photo' },
  chooseFromCameraroll: { zh: '從圖庫選取', cn: '从图库选取', english: 'Choose from Library' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  noMediaPermission: {
    zh: '請檢查你是否已經允許Tamsa Family對相機及相片庫/儲存空間的使用權限。',
    cn: '请检查你是否已经允许Tamsa Family对相机及相片库/储存空间的使用权限。',
    english: 'Please check if you have allowed Tamsa Family access to the camera and photo library/storage.',
  },
});
