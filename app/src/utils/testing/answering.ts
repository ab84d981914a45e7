/*
 * Builds a KestrinBackend whose `fetch` never reaches a network, so that tests can compare what
 * was sent with what they expect.
 */
import { KestrinBackend } from "../services/brand/KestrinBackend";

/** A backend with the same answer to every request, and a record of the requests. */
export const answering = (reply: unknown, status = 200) => {
  const sent: string[] = [];
  const backend = new KestrinBackend({
    url: "https://brand.example",
    platform: {
      serverAddress: "https://cloud.example",
      stay: new AbortController().signal,
      getAccessToken: () => "token",
      isJwtTokenValid: () => true,
      refreshJwtToken: () => Promise.resolve(),
    },
    async fetch(address, options) {
      const request = new Request(address, options);
      const { pathname, search } = new URL(request.url);
      // Method, path with query, and body, such as `GET /items?page=2`; without a body, `trim`
      // removes the last blank.
      sent.push(`${request.method} ${pathname}${search} ${await request.text()}`.trim());
      return new Response(JSON.stringify(reply), { status });
    },
  });
  return { backend, sent };
};
