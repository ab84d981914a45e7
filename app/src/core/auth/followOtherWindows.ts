import type { Services } from "@/core/context/services";

/**
 * The windows of a browser share one stored session. Where somebody signs out, or in, or moves to another site, the
 * other windows start anew: they would go on with the former tokens and write them over the new ones.
 */
export const followOtherWindows = ({ login, site }: Pick<Services, "login" | "site">): void => {
  const channel = new BroadcastChannel("kestrin-session");
  const whoIsHere = () => `${login.state.getState().user?.id?.id} ${site.here.getState()?.id}`;
  let told = whoIsHere();
  let isOver = false;
  // The first to hear of it: nobody may stay for what is typed in a session that is over.
  window.addEventListener("beforeunload", (event) => isOver && event.stopImmediatePropagation());
  const tell = () => {
    if (told === whoIsHere()) return;
    told = whoIsHere();
    channel.postMessage(told);
  };
  login.state.subscribe(tell);
  site.here.subscribe(tell);
  channel.addEventListener("message", ({ data }) => {
    if (data === whoIsHere()) return;
    isOver = true;
    // The page on screen is one of the former person or site. A sign-in page leads on by itself.
    if (login.state.getState().userLoaded) location.replace("/");
    else location.reload();
  });
};
