export { NewNoticeList } from './NewNoticeList';
