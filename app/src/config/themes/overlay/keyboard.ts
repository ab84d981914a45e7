/**
 * Keeps the height of the phone's keyboard in --ks-keyboard, for layers fixed to the bottom edge: the engine lays
 * the keyboard over them and only tells so through the visual viewport.
 */
export function followKeyboard(): (() => void) | undefined {
  const view = window.visualViewport;
  if (!view) return undefined;
  const { style } = document.documentElement;
  const follow = () => {
    // Zoomed in, the rest of the page is hidden for another reason.
    const covered = view.scale === 1 ? window.innerHeight - view.height - view.offsetTop : 0;
    // Every element inherits it: even a first "0px" would have the whole page styled anew.
    if (covered >= 1) style.setProperty("--ks-keyboard", `${Math.round(covered)}px`);
    else style.removeProperty("--ks-keyboard");
  };
  follow();
  view.addEventListener("resize", follow);
  view.addEventListener("scroll", follow);
  return () => {
    view.removeEventListener("resize", follow);
    view.removeEventListener("scroll", follow);
  };
}
