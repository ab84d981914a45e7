import { overlayStore } from "../overlay/overlayStore";

interface Voice {
  readonly host: HTMLElement;
  readonly region: HTMLElement;
}

let voice: Voice | undefined;

// Words that stand nowhere on the page: only a screen reader comes upon them.
const makeVoice = (): Voice => {
  const host = document.createElement("div");
  host.style.cssText = "position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)";
  const region = document.createElement("div");
  region.ariaLive = "polite";
  host.attachShadow({ mode: "closed" }).append(region);
  return { host, region };
};

/** Tells whoever listens to the app what has become of something that others see. */
export const say = (text: string): void => {
  voice ??= makeVoice();
  const { host, region } = voice;
  // Nothing outside the topmost layer is read out.
  const home = overlayStore.getState().modals.at(-1) ?? document.body;
  if (host.parentElement !== home) home.append(host);
  region.textContent = "";
  // A region is heard when it changes, not when it comes.
  setTimeout(() => (region.textContent = text), 100);
};
