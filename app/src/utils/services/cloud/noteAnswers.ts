/** The same `fetch`, and when the server of an address has last answered, by `performance.now()`. */
export const noteAnswers = (send: typeof fetch) => {
  const answers = new Map<string, number>();
  return {
    fetch: async (...request: Parameters<typeof fetch>) => {
      const reply = await send(...request);
      const [input] = request;
      const { origin } = new URL(input instanceof Request ? input.url : input, location.href);
      if (reply.status < 500) answers.set(origin, performance.now());
      return reply;
    },
    lastAnswer: (address: string) => answers.get(new URL(address, location.href).origin) ?? -Infinity,
  };
};
