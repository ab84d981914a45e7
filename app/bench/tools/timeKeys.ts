import type { Page } from "playwright";

/** Milliseconds from the next key until the rows that it leads to are painted. They mark what was looked for. */
const timeNextKey = ({ list, text }: { list: string; text: string }) => ({
  time: new Promise<number>((resolve) => {
    const wait = ({ timeStamp }: Event) => {
      const look = () => {
        const marked = document.querySelector(`${list} mark`)?.textContent.toLowerCase() ?? "";
        if (marked === text.trim()) setTimeout(() => resolve(performance.now() - timeStamp));
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    };
    document.addEventListener("keydown", wait, { once: true, capture: true });
  }),
});

/** Types words into a search and takes them back, so that its list both shrinks and grows. */
export const timeKeys = async (page: Page, list: string, words: readonly string[]) => {
  const times: number[] = [];
  let rows = 0;
  const press = async (key: string, text: string) => {
    const watch = await page.evaluateHandle(timeNextKey, { list, text });
    await page.keyboard.press(key);
    times.push(await watch.evaluate(({ time }) => time));
    rows = Math.max(rows, await page.locator(`${list} button`).count());
    // As quickly as people type.
    await page.waitForTimeout(120);
  };
  for (const word of words) {
    for (let end = 1; end <= word.length; end++) await press(word[end - 1]!, word.slice(0, end));
    for (let end = word.length - 1; end >= 0; end--) await press("Backspace", word.slice(0, end));
  }
  return { times, rows };
};
