import { isFromServer } from "./CloudStatus";

/**
 * The same `fetch`, and the time since which all servers have answered something. An answer counts for the first
 * address that matches, because one server may be on the other's host.
 */
export const noteAnswers = (send: typeof fetch, servers: () => readonly string[]) => {
  const answers = new Map<string, number>();
  return {
    fetch: async (...request: Parameters<typeof fetch>) => {
      const reply = await send(...request);
      const [input] = request;
      const address = input instanceof Request ? input.url : String(input);
      const server = servers().find((one) => address.startsWith(one));
      if (server !== undefined && isFromServer(reply)) answers.set(server, Date.now());
      return reply;
    },
    heardAt: () => Math.min(...servers().map((server) => answers.get(server) ?? -Infinity)),
  };
};
