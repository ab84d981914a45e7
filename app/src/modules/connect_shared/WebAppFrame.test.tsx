/*
 * Runs WebAppFrame in a real browser, with a small page from a blob in the part of the web
 * application. That page reports that it is ready and writes down what it is told, so the tests
 * can read from its document whether a session has reached it. They cover the handover of the
 * session, its limit to one origin and the recovery after a failed load. A table at the end checks
 * how `webAppUrl` maps paths.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { WebSession } from "@/utils/services/brand/WebSession";
import { webAppUrl } from "./webApp";
import { WebAppFrame } from "./WebAppFrame";

/** Reports that it is ready, and displays the messages that it receives. */
const webPage = `<p id="told">nothing</p><script>
  addEventListener("message", ({ data }) => (told.textContent = JSON.stringify(data)));
  parent.postMessage({ type: "kestrin:ready" }, "*");
</script>`;

/**
 * A blob's address has the origin of the page that made it, which is why `told` can read the
 * frame's document. `address` changes where the session expects the web application, while the
 * frame still loads the blob, so a page can report from an origin that the session isn't for.
 */
const open = (address?: string) => {
  const url = new URL(URL.createObjectURL(new Blob([webPage], { type: "text/html" })));
  const client = {
    getAccessToken: () => "the-token",
    isJwtTokenValid: () => true,
    refreshJwtToken: async () => undefined,
  };
  const webSession = new WebSession({ client, url: address ?? url.href });
  showWith({ webSession }, <WebAppFrame url={url} title="Homes" />);
  const frame = () => page.getByTitle("Homes").element() as HTMLIFrameElement;
  return { webSession, told: () => frame().contentDocument?.querySelector("#told")?.textContent };
};

test("the web application is signed in, in the language and colours of the app, and out with it", async () => {
  const { told, webSession } = open();
  await vi.waitFor(() => expect(told()).toContain("the-token"));
  expect(JSON.parse(told()!)).toEqual({
    type: "kestrin:session",
    token: "the-token",
    theme: "light",
    language: "en",
  });
  await expect.element(page.getByLabelText("loading")).not.toBeInTheDocument();

  expect(localStorage.getItem("kestrin_web_session")).toBe("yes");
  webSession.end();
  await vi.waitFor(() => expect(localStorage.getItem("kestrin_web_session")).toBeNull());
});

test("a page that is ready as soon as its frame is there is signed in", async () => {
  const note = "kestrin_web_session";
  // A note left from before would let the test pass without any message being heard.
  localStorage.removeItem(note);
  const said = { origin: location.origin, data: { type: "kestrin:ready" } };
  const noted = new Promise((resolve) => {
    // The callback runs as a microtask right after the frame enters the document, when a passive
    // effect may still be waiting. The message is heard because `useWebFrame` starts to serve the
    // frame in a layout effect.
    const watch = new MutationObserver(() => {
      const frame = document.querySelector<HTMLIFrameElement>("iframe[title=Homes]");
      if (!frame) return;
      watch.disconnect();
      dispatchEvent(new MessageEvent("message", { ...said, source: frame.contentWindow }));
      // Read in the same step as the dispatch, so nothing that runs later can make up for a missed
      // message.
      resolve(localStorage.getItem(note));
    });
    watch.observe(document, { childList: true, subtree: true });
  });
  open();
  expect(await noted).toBe("yes");
});

test("a page of another origin is told nothing", async () => {
  const { told } = open("https://web.example");
  await vi.waitFor(() => expect(told()).toBe("nothing"));
  // The page starts out with "nothing", so the check above can pass before an answer would come.
  // The pause gives an answer time to show.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(told()).toBe("nothing");
});

test("a page that could not be loaded comes by itself once its server answers", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  const server = vi.spyOn(globalThis, "fetch").mockRejectedValue(new TypeError("no network"));
  onTestFinished(() => server.mockRestore());
  open("https://web.example");
  const failure = page.getByText("Could not load this");
  const passUntil = (isSo: () => boolean) =>
    vi.waitFor(async () => {
      // One step is as long as the limit for a load, and longer than the 3 seconds that a loaded
      // page gets to report.
      await vi.advanceTimersByTimeAsync(15_000);
      expect(isSo()).toBe(true);
    });
  await passUntil(() => failure.query() !== null);
  await vi.advanceTimersByTimeAsync(120_000);
  expect(failure.query()).not.toBeNull();

  // A plain Response has status 200, so the next check finds `ok` true and sets the state back to
  // loading, which mounts the frame again.
  server.mockImplementation(async () => new Response());
  await passUntil(() => failure.query() === null && page.getByTitle("Homes").query() !== null);
});

// For "/security?home=3" the moved page gives "/homes?tab=security", then the asked `home=3` is
// copied over and `embed=1` comes last. "/../admin" resolves to a place above the web application
// and is refused, while "//elsewhere.example" stays below it, because a dot is put in front before
// it is resolved.
test.each([
  ["/rooms", "/web/rooms?embed=1"],
  ["/dashboards/7?edit=1", "/web/dashboards/7?edit=1&embed=1"],
  ["/security?home=3", "/web/homes?tab=security&home=3&embed=1"],
  ["/integrations", "/web/integrations?embed=1"],
  ["/../admin", undefined],
  ["//elsewhere.example", "/web//elsewhere.example?embed=1"],
  ["https://elsewhere.example", undefined],
])("%s is embedded as %s", (path, target) => {
  expect(webAppUrl(path)?.href).toBe(target && `http://localhost:4600${target}`);
});
