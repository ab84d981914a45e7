/*
 * Checks that creating a webhook answers 400, with the matching error, for a scheme other than
 * HTTP and for local or private hosts.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";

const at = simulatorForTests();

// "0x7f.1" is another spelling of 127.0.0.1.
test.each([
  ["ftp://example.com", "url_scheme"],
  ["http://localhost:8080", "private_address"],
  ["http://0x7f.1", "private_address"],
  ["https://172.20.0.1", "private_address"],
  ["https://[::1]/in", "private_address"],
  ["https://printer.local", "private_address"],
])("%s is refused", async (url, error) => {
  const { token } = (await at.signIn()).body;
  expect(await at.post("/brand/api/webhooks", { name: "Pager", url }, token)).toMatchObject({
    status: 400,
    body: { error },
  });
});
