import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title2: { zh: '體溫申報', cn: '体温申报', english: 'Body Temperature' },
  information: { zh: '已填寫的健康資料', cn: '已填写的健康资料', english: 'Submitted Information' },
  date: { zh: '申報日期', cn: '申报日期', english: 'Date' },
  autofill: { zh: '(自動填寫)', cn: '(自动填写)', english: '(Auto Filled)' },
  temperature: { zh: '體溫', cn: '体温', english: 'Body Temperature' },
  pleaseFill: { zh: '請填寫健康資料', cn: '请填写健康资料', english: 'Please fill in the health information.' },
  noInformation: { zh: '沒有該日健康資料', cn: '没有该日健康资料', english: 'No health information for this date.' },
  cannotChange: {
    zh: '資料於提交後不能再修改，提交前請確定資料正確。',
    cn: '资料於提交後不能再修改，提交前请确定资料正确。',
    english:
      'The information cannot be modified after submission, please make sure the information is correct before submission.',
  },
  submit: { zh: '提交', cn: '提交', english: 'Submit' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  confirmation: {
    zh: '資料於提交後不能再作修改，請確定是否提交。',
    cn: '资料於提交後不能再作修改，请确定是否提交。',
    english: 'Please make sure your information is correct as it cannot be modified after submission.',
  },
  yes: { zh: '是', cn: '是', english: 'Submit' },
  no: { zh: '否', cn: '否', english: 'Cancel' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  wrongTemperature: {
    zh: '請輸入合理體溫。',
    cn: '请输入合理体温。',
    english: 'Please enter a reasonable body temperature.',
  },
  uploadSuccess: {
    zh: '資料已成功上載。',
    cn: '资料已成功上载。',
    english: 'The information is submitted successfully.',
  },
  uploadFailure: { zh: '資料上載不成功。', cn: '资料上载不成功。', english: 'Fail to submit the information.' },
  imageOversize: {
    zh: '相片檔案大於15MB限制，請利用APP內置相機重新拍攝。',
    cn: '相片档案大於15MB限制，请利用APP内置相机重新拍摄。',
    english: 'The photo file is larger than the 15MB limit. Please use the In-App Camera to re-take.',
  },
  pageReload: { zh: '正在刷新頁面', cn: '正在刷新页面', english: 'Refreshing Page' },
});
