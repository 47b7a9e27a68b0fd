import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '錄音機', cn: '录音机', english: 'Voice Recorder' },
  done: { zh: '完成', cn: '完成', english: 'Done' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  history: { zh: '錄音記錄', cn: '录音记录', english: 'Recording History' },
  start: { zh: '開始', cn: '开始', english: 'Start' },
  stop: { zh: '停止', cn: '停止', english: 'Stop' },
  doYouConfirmUpload: { zh: '是否確定上載？', cn: '是否确定上载？', english: 'Do you confirm to upload?' },
  doYouConfirmRemove: { zh: '是否確定刪除？', cn: '是否确定删除？', english: 'Do you confirm to remove?' },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  pleaseSelectFile: { zh: '請先選擇檔案。', cn: '请先选择档案。', english: 'Please select an audio file.' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  noRecord: { zh: '未有記錄', cn: '未有记录', english: 'No Record' },
  remove: { zh: '刪除', cn: '删除', english: 'Delete' },
});
