import type { Services } from "./services";

/**
 * What a feature does besides its pages. It is part of the start, so it loads the feature's code only when there is
 * something to do.
 */
export interface Background {
  /** Once the first page is shown, also if nobody is signed in. */
  readonly onStart?: (services: Services) => Promise<unknown>;
  /** Each time that the app comes to the front with a user signed in, once it is known whether the cloud answers. */
  readonly onReturn?: (services: Services, now: { readonly reachable: boolean }) => unknown;
  /** Resumes what was under way when the phone ended the app, by its name in `Unfinished`. */
  readonly unfinished?: Readonly<Record<string, (services: Services, kept: unknown) => Promise<unknown>>>;
  /** Deletes what was stored for a user who signs out. */
  readonly onLeave?: (services: Services) => Promise<unknown>;
  /** The user's rights were read again. */
  readonly onRights?: (services: Services) => unknown;
  /** The account leaves this phone, and its files with it. */
  readonly onRemove?: () => unknown;
}
