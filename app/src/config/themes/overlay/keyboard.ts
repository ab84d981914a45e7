/**
 * Sets --ks-keyboard to the height of the phone's keyboard, for layers at the bottom edge: the engine may lay the
 * keyboard over them and only report that through the visual viewport. `data-low` marks the little height that is left
 * in landscape.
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
    // Every element inherits it: even a first "0px" would compute the styles of the whole page again.
    const height = covered >= 1 ? `${Math.round(covered)}px` : "";
    if (height === style.getPropertyValue("--ks-keyboard")) return;
    style.setProperty("--ks-keyboard", height);
    // The engine has scrolled to where the field was before.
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
