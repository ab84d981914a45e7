import type { Services } from "./services";

/**
 * What a feature does besides its pages. It is part of the start, so it fetches the feature's code only when there is
 * something to do.
 */
export interface Background {
  /** Once the first page shows, whoever is there. */
  readonly onStart?: (services: Services) => Promise<unknown>;
  /** Whenever the app comes on screen with somebody signed in, once it is known whether the cloud answers. */
  readonly onReturn?: (services: Services, now: { readonly reachable: boolean }) => unknown;
  /** Goes on with what the phone has ended the app over, under the names that `Unfinished` keeps it by. */
  readonly unfinished?: Readonly<Record<string, (services: Services, kept: unknown) => Promise<unknown>>>;
  /** Somebody signs out, and what was kept for them goes. */
  readonly onLeave?: (services: Services) => Promise<unknown>;
  /** The server has told anew what they may do. */
  readonly onRights?: (services: Services) => unknown;
  /** The account leaves this phone, and its files with it. */
  readonly onRemove?: () => unknown;
}
