import type { Measure } from './bench';
import { median } from './bench';
import { findRootComponent } from './rootComponent';

/** Taps on the first answer of one question after the other, and times each until the page has been drawn anew. */
async function tapAnswers(questions: number): Promise<number[]> {
  const times: number[] = [];
  for (let number = 1; number <= questions; number += 1) {
    const answer = document.querySelector<HTMLElement>(`[data-testid=question-${number}] [aria-checked=false]`);
    if (!answer) throw new Error(`Question ${number} has no answer to tap on.`);
    const start = performance.now();
    answer.click();
    await new Promise<void>((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
    times.push(performance.now() - start);
    if (answer.getAttribute('aria-checked') !== 'true') throw new Error(`Question ${number} took no answer.`);
    await new Promise((resolve) => setTimeout(resolve, 200));
  }
  return times;
}

export const measure: Measure = async ({ openApp }) => {
  const { page, close } = await openApp({ situation: 'notice with 60 questions', member: 'lokyi' });
  await page.getByText('陳樂怡').first().waitFor({ timeout: 60_000 });
  await findRootComponent(page);
  await page.evaluate(() =>
    window.rootComponent.state.navigator?.navigate('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO' }),
  );
  await page.getByTestId('question-60').waitFor({ timeout: 30_000 });
  const times = await page.evaluate(tapAnswers, 24);
  await close();
  return [{ what: 'a tap on an answer, in a notice of 60 questions', value: median(times), unit: 'ms', atMost: 50 }];
};
