import { inTime, isPage } from "@kestrin/client";
import { isOnScreen, onForeground } from "@/platform/foreground";
import { passedSince } from "@/utils/passedSince";
import { KestrinPermissions } from "@/utils/permissions";
import type { EntitlementStore } from "@/utils/services/brand/Entitlement";
import type { CommunicationService } from "@/utils/services/communication/CommunicationService";
import { serverNow } from "@/utils/serverTime";
import type { Login } from "./Login";
import { isFullyAuthenticated } from "./LoginState";

/** A tablet on a wall never leaves the app, and would go by the rights of the day it was hung up. */
const readAgainAfter = 5 * 60_000;
/** The layout of the pages got lost on the way. */
const lostReadAfter = 60_000;
const answerWithin = 30_000;
/** A page that is refused again and again tells nothing new. */
const denialsTellAgainAfter = 5_000;

interface Needs {
  readonly login: Pick<Login, "state" | "readUser">;
  readonly entitlements: Pick<EntitlementStore, "current" | "load">;
  readonly events: CommunicationService;
  /** The server has told anew what they may do. */
  readonly onRead: () => unknown;
  /** A question or a sheet may be open that still offers what they may not do any more. */
  readonly onLost: () => void;
}

/**
 * Keeps up with what the user may do: it is read again at each return to the app, now and then while it stays open,
 * after a refusal, and when their plan ends.
 */
export const followRights = ({ login, entitlements, events, onRead, onLost }: Needs): void => {
  let clock: ReturnType<typeof setTimeout> | undefined;
  let isReading = false;
  let heardAt = -Infinity;
  /** When views last asked what a plan allows: one that has ended since is still to be told of. */
  let askedAt = 0;
  const userNow = () =>
    isFullyAuthenticated(login.state.getState()) ? login.state.getState().user : undefined;

  let held: { readonly by?: string | undefined; readonly rights: readonly string[] } = { rights: [] };
  const compare = () => {
    const user = userNow();
    const before = held;
    held = { by: user?.id?.id, rights: KestrinPermissions.granted(user) };
    if (held.by === before.by && before.rights.some((right) => !held.rights.includes(right))) onLost();
  };

  const wait = () => {
    clearTimeout(clock);
    const end = KestrinPermissions.endOf(userNow()) ?? Infinity;
    const left = end < askedAt ? Infinity : Math.max(0, end - serverNow());
    const isLost = login.state.getState().mobileLoginInfo === undefined;
    clock = setTimeout(() => void read(), Math.min(isLost ? lostReadAfter : readAgainAfter, left + 1));
  };

  const read = async () => {
    const user = userNow();
    askedAt = serverNow();
    // Views ask anew what a plan allows that has ended, also without a server.
    if (user && (KestrinPermissions.endOf(user) ?? Infinity) < askedAt)
      login.state.setState({ user: { ...user } });
    if (user && isOnScreen() && !isReading) {
      isReading = true;
      const [told] = await Promise.allSettled([inTime(login.readUser(), answerWithin), entitlements.load()]);
      if (told.status === "fulfilled" && userNow()) onRead();
      isReading = false;
    }
    wait();
  };

  // In a task of its own: people who come back see the page move first.
  onForeground(() => setTimeout(() => void read()));
  events.on("accessDenied", () => {
    if (isReading || passedSince(heardAt) < denialsTellAgainAfter) return;
    heardAt = Date.now();
    void read();
  });
  // Whoever signs in may have a plan that ends sooner.
  login.state.subscribe(() => {
    compare();
    wait();
  });
  entitlements.current.subscribe((now, before) => {
    if (now && before?.grantsMoreThan(now)) onLost();
  });
  compare();
  wait();
};

/** Tells of each call that a server refused for lack of a right, whoever made it. */
export const tellingDenials =
  (fetch: typeof globalThis.fetch, events: CommunicationService): typeof globalThis.fetch =>
  async (...request) => {
    const reply = await fetch(...request);
    if (reply.status === 403 && !isPage(reply)) events.fire("accessDenied");
    return reply;
  };
