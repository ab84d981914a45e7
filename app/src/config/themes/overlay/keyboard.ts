/**
 * Keeps the height of the phone's keyboard in --ks-keyboard, for layers fixed to the bottom edge: the engine may lay
 * the keyboard over them and only tell so through the visual viewport. What is left beside it on a turned phone is
 * `data-low`.
 */
export function followKeyboard(): (() => void) | undefined {
  const view = window.visualViewport;
  if (!view) return undefined;
  const root = document.documentElement;
  const { style } = root;
  const follow = () => {
    // Zoomed in, the rest of the page is hidden for another reason.
    const covered = view.scale === 1 ? window.innerHeight - view.height - view.offsetTop : 0;
    root.toggleAttribute("data-low", window.innerHeight - covered < 320);
    // Every element inherits it: even a first "0px" would have the whole page styled anew.
    const height = covered >= 1 ? `${Math.round(covered)}px` : "";
    if (height === style.getPropertyValue("--ks-keyboard")) return;
    style.setProperty("--ks-keyboard", height);
    // The engine has looked for the field where the layer was before.
    document.querySelector("dialog :focus")?.scrollIntoView({ block: "nearest" });
  };
  follow();
  view.addEventListener("resize", follow);
  view.addEventListener("scroll", follow);
  return () => {
    view.removeEventListener("resize", follow);
    view.removeEventListener("scroll", follow);
  };
}
