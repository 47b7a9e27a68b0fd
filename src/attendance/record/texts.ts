import { languagePack } from '../../lib/languages';
import { staffTable } from '../staffTexts';

export const langPack = languagePack({
  ...staffTable,
  title: { zh: '學生列表', cn: '学生列表', english: 'Student List' },
  alertMessage4: { zh: '是否確定把「', cn: '是否確定把「', english: 'Do you confirm to set the status of [' },
  alertMessage5: { zh: '」的出席狀態設置成「', cn: '」的出席狀態設置成「', english: '] to [' },
  alertMessage6: { zh: '」？', cn: '」？', english: ']?' },
  orderFromOntime: { zh: '由準時開始排序', cn: '由准时开始排序', english: 'Order From On-Time Status' },
  orderFromNoRecord: { zh: '由未設狀態開始排序', cn: '由未设状态开始排序', english: 'Order From No-Record Status' },
  phoneNumber: { zh: '電話', cn: '电话', english: 'Phone' },
  displayAllStatuses: { zh: '顯示所有狀態', cn: '显示所有状态', english: 'Display All Statuses' },
  hideAllStatuses: { zh: '隱藏所有狀態', cn: '隐藏所有状态', english: 'Hide All Statuses' },
  updateSuccess: { zh: '更新成功', cn: '更新成功', english: 'Update Success' },
  updateFailure: { zh: '更新失敗', cn: '更新失败', english: 'Update Failure' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  result: { zh: '結果', cn: '结果', english: 'Result' },
  businessLeave: {
    zh: '於當天進行校外活動，沒有回校。',
    cn: '於当天进行校外活动，没有回校。',
    english: ' took leave for the school events/issues.',
  },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  pleaseChooseMethod: {
    zh: '請選擇點名保存方式？',
    cn: '请选择点名保存方式？',
    english: 'Please choose the Data Save mode?',
  },
  singleMode: { zh: '逐名學生保存', cn: '逐名学生保存', english: 'Single Mode' },
  batchMode: { zh: '批量方式保存', cn: '批量方式保存', english: 'Batch Mode' },
  done: { zh: '完成', cn: '完成', english: 'Done' },
  noChange: {
    zh: '沒有任何出席狀態變更。',
    cn: '没有任何出席状态变更。',
    english: 'There is no change in the Attendance Status.',
  },
  doYouConfirm: {
    zh: '是否確定以下學生的出席狀態變更？',
    cn: '是否确定以下学生的出席状态变更？',
    english: 'Do you confirm to do the change for the following student(s)?',
  },
  notYetUpdated: {
    zh: '尚未保存變更狀態，你是否確定離開？',
    cn: '尚未保存变更状态，你是否确定离开？',
    english: 'The status changed has not yet been saved.\nDo you confirm to exit?',
  },

  // For screen readers
  order: { zh: '排序', cn: '排序', english: 'Order' },
  edit: { zh: '點名', cn: '点名', english: 'Edit' },
  endEditing: { zh: '結束點名', cn: '结束点名', english: 'Finish editing' },
  outing: { zh: '校外活動', cn: '校外活动', english: 'School event' },
});

/** The statuses as the confirmation of a batch names them. */
export const batchLabels = languagePack({
  ontime: { zh: '準時', cn: '准时', english: 'On Time' },
  late: { zh: '遲到', cn: '迟到', english: 'Late' },
  early_leave: { zh: '早退', cn: '早退', english: 'Early Leave' },
  late_early_leave: { zh: '遲到及早退', cn: '迟到及早退', english: 'Late & Early Leave' },
  sick_leave: { zh: '病假', cn: '病假', english: 'Sick Leave' },
  personal_leave: { zh: '事假', cn: '事假', english: 'Personal Leave' },
  absence: { zh: '無故缺席', cn: '无故缺席', english: 'Absence' },
  no_roll_call: { zh: '未設狀態', cn: '未设状态', english: 'No Status' },
});
