/*
 * Checks which image references are fetched with the user's token and which cause no request at
 * all. `showImage` renders the widget with a client whose token is set by the test and a `fetch`
 * that answers with a small SVG, then returns the spy for the tests to look at.
 */
import { OrvantaClient, memoryStorage, pause } from "@kestrin/client";
import { expect, onTestFinished, test, vi } from "vitest";
import { showWith } from "@/core/context/testing";
import { OvImage } from "./OvImage";

const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"><script>top.hacked = 1</script></svg>`;

const showImage = (image: string, token?: string) => {
  const client = new OrvantaClient({ serverAddress: "https://platform.example", storage: memoryStorage() });
  vi.spyOn(client, "getAccessToken").mockReturnValue(token);
  // A valid token keeps the widget from refreshing it before the request.
  vi.spyOn(client, "isJwtTokenValid").mockReturnValue(token !== undefined);
  // Makes a new response for each call, because a body can be read only once.
  const answer = async () => new Response(drawing, { headers: { "content-type": "image/svg+xml" } });
  const fetched = vi.spyOn(window, "fetch").mockImplementation(answer);
  onTestFinished(() => fetched.mockRestore());
  showWith({ client }, <OvImage image={image} />);
  return fetched;
};

test.each([
  [
    "ov-image;/api/images/tenant/harbour plant.svg",
    "/forward/https/platform.example/api/images/tenant/harbour%20plant.svg",
  ],
  [
    "https://platform.example/api/images/system/a.svg",
    "/forward/https/platform.example/api/images/system/a.svg",
  ],
])("%s is asked for with the token and shown", async (image, address) => {
  const fetched = showImage(image, "secret");
  // The width is 40 only once the picture is decoded, so this covers the whole way from the answer
  // to the screen.
  await vi.waitFor(() => expect(document.querySelector("img")).toHaveProperty("naturalWidth", 40));
  expect(fetched).toHaveBeenCalledOnce();
  const [url, init] = fetched.mock.calls[0]!;
  expect(url).toBe(address);
  expect(new Headers(init?.headers).get("x-authorization")).toBe("Bearer secret");
  expect(window).not.toHaveProperty("hacked");
});

test.each([
  "https://elsewhere.example/api/images/tenant/a.svg",
  "ov-image;https://elsewhere.example/api/images/tenant/a.svg",
  "ov-image;.elsewhere.example/api/images/tenant/a.svg",
  "ov-image;@elsewhere.example/api/images/tenant/a.svg",
  "ov-image;//elsewhere.example/api/images/tenant/a.svg",
  "ov-image;/api/images/tenant/../../user/tokens",
  "javascript:alert(1)",
  "",
])("%s gets no token", async (image) => {
  const fetched = showImage(image, "secret");
  // That nothing happens can't be polled for, so a request gets 50 ms to show up.
  await pause(50);
  expect(fetched).not.toHaveBeenCalled();
});

test("nobody signed in, no request", async () => {
  // The reference itself is a good one: only the absent token keeps the query from running.
  const fetched = showImage("ov-image;/api/images/tenant/a.svg");
  await pause(50);
  expect(fetched).not.toHaveBeenCalled();
});
