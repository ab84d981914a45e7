import type { Page } from "playwright";

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** In microseconds of the thread's own clock, which stands still while other programs have the processor. */
  tdur?: number;
  args?: { name?: string };
}

/** The longest task of the page while `work` goes on, in milliseconds. */
export const longestTask = async (page: Page, work: () => Promise<unknown>) => {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ["toplevel"] });
  await work();
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TraceEvent[] };
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`;
  const pages = new Set(traceEvents.filter(({ args }) => args?.name === "CrRendererMain").map(threadOf));
  const tasks = traceEvents.filter((event) => event.name.endsWith("::RunTask") && pages.has(threadOf(event)));
  if (tasks.length === 0) throw new Error("The trace holds no task of the page");
  return tasks.reduce((longest, { tdur = 0 }) => Math.max(longest, tdur), 0) / 1000;
};
