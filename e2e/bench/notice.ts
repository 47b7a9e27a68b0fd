/*
 * Times taps on answers in a notice of 60 questions. `tapAnswers` runs inside the page, so it can
 * use only its argument and the page's globals, and its times leave out the way between the test
 * and the browser.
 */
import type { Measure } from './bench';
import { median } from './bench';

/** Taps on the last answer of one question after the other, and times each until the page has been drawn anew. */
async function tapAnswers(last: number): Promise<number[]> {
  const times: number[] = [];
  for (let number = 1; number <= last; number += 1) {
    const answers = document.querySelectorAll<HTMLElement>(`[data-testid=question-${number}] [aria-checked=false]`);
    // With no unchecked answer the index is -1, which gives undefined and leads to the error
    // below.
    const answer = answers[answers.length - 1];
    if (!answer) throw new Error(`Question ${number} has no answer to tap on.`);
    const start = performance.now();
    answer.click();
    // A frame callback runs before the painting; the timeout set in it comes after, so the drawing
    // is part of the time.
    await new Promise<void>((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
    times.push(performance.now() - start);
    if (answer.getAttribute('aria-checked') !== 'true') throw new Error(`Question ${number} took no answer.`);
    // The page moves on to the next question.
    await new Promise((resolve) => setTimeout(resolve, 1600));
  }
  return times;
}

export const measure: Measure = async ({ openApp }) => {
  const { page, close } = await openApp({ situation: 'notice with 60 questions', member: 'lokyi' });
  await page.getByText('陳樂怡').first().waitFor({ timeout: 60_000 });
  await page.evaluate(() =>
    window.rootComponent.state.navigator?.navigate('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO' }),
  );
  await page.getByTestId('question-60').waitFor({ timeout: 30_000 });
  // The first 24 questions are enough for a median, while all 60 are on the page.
  const times = await page.evaluate(tapAnswers, 24);
  await close();
  return [{ what: 'a tap on an answer, in a notice of 60 questions', value: median(times), unit: 'ms', atMost: 50 }];
};
