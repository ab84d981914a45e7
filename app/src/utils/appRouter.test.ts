/*
 * Checks which outside links `pageOfLink` accepts, and that a page requested early waits for
 * `connectRouter`. The router is module state, so the second test needs it still unconnected; the
 * table before it only calls `pageOfLink`, which leaves that state alone.
 */
import { expect, test, vi } from "vitest";
import { connectRouter, navigateByAppLink, navigateTo, pageOfLink } from "./appRouter";
import { pathTo } from "./paths";

test.each([
  ["kestrin://device/7a1c-09", { path: "/devices/device/7a1c-09/control" }],
  ["kestrin://device/7a1c/rpc", undefined],
  ["kestrin://device/%2e%2e%2flogin", undefined],
  ["kestrin://quick-controls", { path: "/quickControls" }],
  ["kestrin://elsewhere", undefined],
  [
    "https://cloud.example/api/noauth/qr?secret=a%26b",
    {
      path: "/api/noauth/qr",
      query: { secret: "a&b", uri: "https://cloud.example/api/noauth/qr?secret=a%26b" },
    },
  ],
  ["https://a//b/c", undefined],
  ["https://a/\\b/c", undefined],
  ["javascript:alert(1)", undefined],
  ["a text that somebody printed", undefined],
])("%s opens %o", (link, page) => {
  expect(pageOfLink(link)).toEqual(page);
});

test("a page asked for before the router exists opens with it, and a link's secret is not logged", () => {
  const log = vi.spyOn(console, "debug").mockReturnValue();
  const go = vi.fn<(path: string) => void>();
  navigateByAppLink("https://cloud.example/api/noauth/qr?secret=hush");
  connectRouter((path) => go(path));
  // The wrapper passes on the path alone, so `flat` gives one entry per call, and a page opened
  // twice would fail here.
  expect(go.mock.calls.flat()).toEqual([expect.stringContaining("/api/noauth/qr?secret=hush&uri=")]);
  expect(JSON.stringify(log.mock.calls)).not.toContain("hush");

  // The slash and question mark are escaped, so the id stays a single segment, and the undefined
  // title is left out.
  navigateTo(pathTo("/dashboard/:id", { id: "../a?b", state: "gate & way", title: undefined }));
  expect(go).toHaveBeenLastCalledWith("/dashboard/..%2Fa%3Fb?state=gate%20%26%20way");
});
