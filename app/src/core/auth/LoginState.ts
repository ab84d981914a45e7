import type { Authority, MobileBasicInfo, User } from "@kestrin/client";

/** Who is signed in. Read by the router, the shell and most pages. */
export interface LoginState {
  readonly userLoaded: boolean;
  readonly tokenScope?: Authority;
  /** Absent until the server or the stored copy has provided it. */
  readonly user?: User;
  /** Null where the server has none. Absent until it has answered. */
  readonly mobileLoginInfo?: MobileBasicInfo | null;
  /**
   * Just signed out, on purpose or out of another site: the next sign-in doesn't return to the open page, whose
   * switches would then be those of the user's own site.
   */
  readonly hasLeft?: true | undefined;
  /** The session ended without a sign-out. */
  readonly hasExpired?: true;
  /**
   * The user whose session has just ended: the open page is only for them. A link that is opened later is for anybody.
   */
  readonly lastUser?: string | undefined;
}

export const signedOut: LoginState = { userLoaded: false };

/** False while a second factor is still asked for or has to be set up. */
export const isFullyAuthenticated = ({ tokenScope }: LoginState) =>
  tokenScope !== undefined &&
  tokenScope !== "PRE_VERIFICATION_TOKEN" &&
  tokenScope !== "MFA_CONFIGURATION_TOKEN";
