import { expect } from './support';
import { acknowledge, alert, answer, button } from './support/locators';
import { bubble, enterRoom, leaveRoom, send } from './support/chat';
import { row, test } from './support/leave';
import { timeOf } from './support/time';

test.use({ pushes: true, situation: { who: 'mswong', leaveRequests: [{ on: 0 }] } });

test('what the school writes and decides reaches the parent at once', async ({
  page,
  openHome,
  openReview,
  openOtherPhone,
}) => {
  const parent = await openOtherPhone({ member: 'lokyi' });
  await openHome();

  await enterRoom(page);
  await send(page, 'Rubber boots tomorrow', 26);
  await answer(parent, 'Go Group Messaging');
  await timeOf(parent).pass(3000);
  await expect(bubble(parent, 'Rubber boots tomorrow')).toBeVisible();
  await leaveRoom(page);

  await openReview();
  await row(page, 'Chan Lok Yi').click();
  await button(page, 'Accept this Application').click();
  await acknowledge(parent, /2026\/01\/14 .* has been approved/);
  await expect(alert(parent)).toHaveCount(0);
});
