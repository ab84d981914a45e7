const askAgainAfter = 20_000;

/** For code that nobody can ask for again: a file that doesn't come is fetched until it does. */
export const untilItComes = <Code>(load: () => Promise<Code>): Promise<Code> =>
  load().catch(async () => {
    await new Promise((resolve) => setTimeout(resolve, askAgainAfter));
    return untilItComes(load);
  });
