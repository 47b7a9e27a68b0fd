import { languagePack } from '../../lib/languages';
import { sharedTable } from '../texts';

export const newLangPack = languagePack({
  ...sharedTable,
  title: { zh: '告假審批', cn: '告假审批', english: 'Leave Approval' },
  sickLeave: { zh: '病假', cn: '病假', english: 'Sick Leave' },
  allGrades: { title: { zh: '所有級別', cn: '所有级别', english: 'All Grades' } },
  allClasses: { title: { zh: '所有班別', cn: '所有班别', english: 'All Classes' } },
  approveIt: { zh: '批准此申請', cn: '批准此申请', english: 'Accept this Application' },
  rejectIt: { zh: '拒絕此申請', cn: '拒绝此申请', english: 'Reject this Application' },
  restoreIt: { zh: '恢復為待處理', cn: '恢复为待处理', english: 'Resume this Application' },
  parentPhone: {
    zh: '聯絡家長 (%parentPhone%)',
    cn: '联络家长 (%parentPhone%)',
    english: 'Contact Parent at (%parentPhone%)',
  },
});
