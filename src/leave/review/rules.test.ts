import { leaveRequest } from '../records';
import { _validatePhone, narrow } from './rules';

test('a phone number has eight digits, or eleven', () => {
  const sound = ['55502101', '5550 2101', '+852 5550-2101', '(852)55502101', '(55502101'];
  const unsound = ['', '5550210', '555021011', '5550210111', 'N/A', '5550  2101', '852+55502101', '55502101\n'];
  expect([...sound, ...unsound].filter(_validatePhone)).toEqual(sound);
});

test('a class goes before the grade, and a grade leaves out unknown classes', () => {
  const classes = [1, 2].map((id) => ({ id, title: '', grade_id: id * 10, grade_name: '' }));
  const requests = ['1', '2', '3'].map((id) => leaveRequest({ _id: id, date: '2024-03-04', class_id: id }));
  const selectedGrade = { id: '10', title: '' };
  expect(narrow(requests, { selectedGrade, selectedClass: null }, classes)).toEqual([requests[0]]);
  expect(narrow(requests, { selectedGrade, selectedClass: classes[1]! }, classes)).toEqual([requests[1]]);
});
