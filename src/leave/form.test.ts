import { ownSymptomText, placeText, symptomText } from './form';

test('symptoms are named in table order; only the parent sees a separator before an unknown last one', () => {
  expect(symptomText(['14', '2', '18'], 'zh')).toBe('頭痛、咳嗽');
  expect(ownSymptomText(['2', '14'], 'english')).toBe('Headache,Cough');
  expect(ownSymptomText(['1', '99'], 'english')).toBe('Fever,');
});

test('only 1 to 4 name a place', () => {
  expect((['', 0, 4, 5] as const).map((id) => placeText(id, 'zh'))).toEqual(['', '', '公立醫院(入院)', '']);
});
