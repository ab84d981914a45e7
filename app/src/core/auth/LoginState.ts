import type { Authority, MobileBasicInfo, User } from "@kestrin/client";

/** Who is signed in. Read by the router, the shell and most pages. */
export interface LoginState {
  readonly userLoaded: boolean;
  readonly tokenScope?: Authority;
  /** Absent until the server or the copy of the last time has told it. */
  readonly user?: User;
  /** Null where the server has none. Absent until it has answered. */
  readonly mobileLoginInfo?: MobileBasicInfo | null;
  /**
   * Signed out this very moment, on purpose or out of another site: whoever comes next doesn't want the page on screen,
   * where they would now switch the things of their own site.
   */
  readonly hasLeft?: true | undefined;
  /** The session came to its end without them. */
  readonly hasExpired?: true;
  /** Whose session has ended this very moment: the page on screen is theirs. A link that comes later is anybody's. */
  readonly lastUser?: string | undefined;
}

export const signedOut: LoginState = { userLoaded: false };

/** False while a second factor is still asked for or has to be set up. */
export const isFullyAuthenticated = ({ tokenScope }: LoginState) =>
  tokenScope !== undefined &&
  tokenScope !== "PRE_VERIFICATION_TOKEN" &&
  tokenScope !== "MFA_CONFIGURATION_TOKEN";
