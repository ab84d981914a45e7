import { overlayStore } from "../overlay/overlayStore";

interface Voice {
  readonly host: HTMLElement;
  readonly region: HTMLElement;
}

let voice: Voice | undefined;

// A live region that is not visible, only for screen readers.
const makeVoice = (): Voice => {
  const host = document.createElement("div");
  host.style.cssText = "position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)";
  const region = document.createElement("div");
  region.ariaLive = "polite";
  host.attachShadow({ mode: "closed" }).append(region);
  return { host, region };
};

/** Announces a result to screen readers that others can see. */
export const say = (text: string): void => {
  voice ??= makeVoice();
  const { host, region } = voice;
  // Nothing outside the topmost layer is read out.
  const home = overlayStore.getState().modals.at(-1) ?? document.body;
  if (host.parentElement !== home) home.append(host);
  region.textContent = "";
  // A live region is announced when it changes, not when it appears.
  setTimeout(() => (region.textContent = text), 100);
};
