import type { Services } from "@/core/context/services";

const channel = new BroadcastChannel("kestrin-session");
// A window that is only starting may have read the former session already.
channel.onmessage = () => location.reload();

/**
 * The windows of a browser share one stored session. Where somebody signs out, or in, or moves to another site, the
 * other windows start anew: they would go on with the former tokens and write them over the new ones.
 */
export const followOtherWindows = ({ login, site }: Pick<Services, "login" | "site">): void => {
  const whoIsHere = () => `${login.state.getState().user?.id?.id} ${site.here.getState()?.id}`;
  let told = whoIsHere();
  let isOver = false;
  // Registered before all other listeners: unsaved text must not keep the page of an ended session open.
  window.addEventListener("beforeunload", (event) => isOver && event.stopImmediatePropagation());
  const tell = () => {
    if (told === whoIsHere()) return;
    told = whoIsHere();
    channel.postMessage(told);
  };
  login.state.subscribe(tell);
  site.here.subscribe(tell);
  channel.onmessage = ({ data }) => {
    if (data === whoIsHere()) return;
    isOver = true;
    // The open page belongs to the former user or site. A sign-in page goes on by itself.
    if (login.state.getState().userLoaded) location.replace("/");
    else location.reload();
  };
};
