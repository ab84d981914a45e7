import { inTime, isPage } from "@kestrin/client";
import { isOnScreen, onForeground } from "@/platform/foreground";
import { passedSince } from "@/utils/passedSince";
import { KestrinPermissions } from "@/utils/permissions";
import type { EntitlementStore } from "@/utils/services/brand/Entitlement";
import type { CommunicationService } from "@/utils/services/communication/CommunicationService";
import { serverNow } from "@/utils/serverTime";
import type { Login } from "./Login";
import { isFullyAuthenticated } from "./LoginState";

/** A wall tablet never leaves the app, and would keep the rights of its first day. */
const readAgainAfter = 5 * 60_000;
/** Used if the layout of the pages failed to load. */
const lostReadAfter = 60_000;
const answerWithin = 30_000;
/** A page that is refused again and again tells nothing new. */
const denialsTellAgainAfter = 5_000;

interface Needs {
  readonly login: Pick<Login, "state" | "readUser">;
  readonly entitlements: Pick<EntitlementStore, "current" | "load">;
  readonly events: CommunicationService;
  /** The user's rights were read again. */
  readonly onRead: () => unknown;
  /** A dialog or a sheet may be open that still offers what is no longer permitted. */
  readonly onLost: () => void;
}

/**
 * Keeps the user's rights up to date: they are read at each return to the app, regularly while it stays open, after a
 * refusal, and when the plan ends.
 */
export const followRights = ({ login, entitlements, events, onRead, onLost }: Needs): void => {
  let clock: ReturnType<typeof setTimeout> | undefined;
  let isReading = false;
  /** Asked for during a read, whose answer may be older than a change. */
  let isAskedAgain = false;
  let heardAt = -Infinity;
  /** When views last checked the plan. If it has ended since, they have to check again. */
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

  const read = async (): Promise<void> => {
    const user = userNow();
    askedAt = serverNow();
    // A new user object makes views check a plan again that has ended, even without a server.
    if (user && (KestrinPermissions.endOf(user) ?? Infinity) < askedAt)
      login.state.setState({ user: { ...user } });
    isAskedAgain = isReading;
    if (user && isOnScreen() && !isReading) {
      isReading = true;
      const [told] = await Promise.allSettled([inTime(login.readUser(), answerWithin), entitlements.load()]);
      if (told.status === "fulfilled" && userNow()) onRead();
      isReading = false;
      if (isAskedAgain) return read();
    }
    wait();
  };

  // In a task of its own, so that the page reacts first when people return.
  onForeground(() => setTimeout(() => void read()));
  events.on("accessDenied", () => {
    if (isReading || passedSince(heardAt) < denialsTellAgainAfter) return;
    heardAt = Date.now();
    void read();
  });
  // The new user's plan may end sooner.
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

/** Reports each call that a server refused for lack of a right, whoever made it. */
export const tellingDenials =
  (fetch: typeof globalThis.fetch, events: CommunicationService): typeof globalThis.fetch =>
  async (...request) => {
    const reply = await fetch(...request);
    if (reply.status === 403 && !isPage(reply)) events.fire("accessDenied");
    return reply;
  };
