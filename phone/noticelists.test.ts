import { expectScreen, press, school, screen, setUpApp } from './support';

setUpApp();

test("the home screen's tile opens the school's notices", async () => {
  await press(/^Notice/);
  await expectScreen('NewNoticeList');
  const shown = school.world.notices.filter(({ title }) => screen.queryAllByText(title.english).length > 0);
  expect(shown.length).toBeGreaterThan(3);
});
