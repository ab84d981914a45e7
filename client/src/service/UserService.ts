/*
 * Sends requests about users, their activation, password policy and phone sessions, and passes the
 * replies it returns through readers. Ids go into paths through the path tag, which keeps each a
 * single segment. The three session methods share one address and differ in the verb, while a
 * header tells which phone is meant.
 */
import type { RequestConfig } from "../http/request";
import { pageQuery, readPage, type PageLink } from "../model/page";
import { FormatError, text } from "../model/read";
import {
  readMobileSessionInfo,
  readUser,
  readUserPasswordPolicy,
  type MobileSessionInfo,
  type User,
} from "../model/user";
import { path } from "./path";
import { nullIfNotFound } from "./nullIfNotFound";
import { RestService } from "./RestService";

const readUsers = readPage(readUser);

const MOBILE_SESSION = "/api/user/mobile/session";
/** Ties the phone's push token to the signed-in user. */
const mobileHeader = (mobileToken: string) => ({ "X-Mobile-Token": mobileToken });

export class UserService extends RestService {
  async getUser(config?: RequestConfig) {
    return readUser(await this.requests.get("/api/auth/user", { config }));
  }

  getUserById(userId: string, config?: RequestConfig) {
    return this.find(readUser, path`/api/user/${userId}`, config);
  }

  /** After an empty reply, the user is stored as sent. */
  async saveUser(user: User, sendActivationMail = false, config?: RequestConfig) {
    // A false flag goes out as the text "false" rather than being left out of the query.
    const query = { sendActivationMail: String(sendActivationMail) };
    // Only undefined or null falls back to the user that was sent. That one passes through
    // readUser as well, so both cases give the same type of result.
    return readUser((await this.requests.post("/api/user", { query, body: user, config })) ?? user);
  }

  async deleteUser(userId: string, config?: RequestConfig) {
    await this.requests.delete(path`/api/user/${userId}`, { config });
  }

  async getActivationLink(userId: string, config?: RequestConfig) {
    return text(await this.requests.get(path`/api/user/${userId}/activationLink`, { asText: true, config }));
  }

  async sendActivationEmail(email: string, config?: RequestConfig) {
    await this.requests.post("/api/user/sendActivationMail", { query: { email }, config });
  }

  async setUserCredentialsEnabled(userId: string, enabled: boolean, config?: RequestConfig) {
    const query = { userCredentialsEnabled: String(enabled) };
    await this.requests.post(path`/api/user/${userId}/userCredentialsEnabled`, { query, config });
  }

  async getCustomerUsers(customerId: string, pageLink: PageLink, config?: RequestConfig) {
    const query = pageQuery(pageLink);
    return readUsers(await this.requests.get(path`/api/customer/${customerId}/users`, { query, config }));
  }

  /**
   * The request takes the config handed in by nullIfNotFound, not the outer one: without a
   * caller's config that is { ignoreErrors: true }. A config from the caller replaces this default
   * as a whole.
   */
  getUserPasswordPolicy(config?: RequestConfig) {
    return nullIfNotFound(
      readUserPasswordPolicy,
      (config) => this.requests.get("/api/noauth/userPasswordPolicy", { config }),
      config,
    );
  }

  /** `null` when this phone isn't registered, or the server's record of it makes no sense. */
  async getMobileSession(mobileToken: string, config?: RequestConfig) {
    // Stays outside the try, so a failed request is passed on to the caller whatever its error.
    const body = await this.requests.get(MOBILE_SESSION, { headers: mobileHeader(mobileToken), config });
    try {
      return readMobileSessionInfo(body);
    } catch (error) {
      // Other errors say nothing about the record's form and must not pass for an unregistered
      // phone.
      if (error instanceof FormatError) return null;
      throw error;
    }
  }

  async saveMobileSession(mobileToken: string, info: MobileSessionInfo, config?: RequestConfig) {
    await this.requests.post(MOBILE_SESSION, { headers: mobileHeader(mobileToken), body: info, config });
  }

  async removeMobileSession(mobileToken: string, config?: RequestConfig) {
    await this.requests.delete(MOBILE_SESSION, { headers: mobileHeader(mobileToken), config });
  }
}
