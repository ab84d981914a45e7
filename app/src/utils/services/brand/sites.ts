import type { OvStorage } from "@kestrin/client";
import * as read from "@/utils/read";
import { readJson } from "@/utils/readJson";

/** A site of the company, other than their own, in which the user works. */
export interface SiteHere {
  readonly id: string;
  readonly name: string;
}

export interface SiteChoice extends SiteHere {
  /** How many devices the site has. */
  readonly devices: number;
  readonly canOpen: boolean;
  /** The site whose session is in use. */
  readonly current: boolean;
}

export interface TokenPair {
  readonly token: string;
  readonly refreshToken?: string | undefined;
}

const readSite = (json: unknown): SiteHere => {
  const { id, name } = read.object(json);
  return { id: read.text(id) ?? "", name: read.text(name) ?? "" };
};

const readPair = (json: unknown): TokenPair | undefined => {
  const { token, refreshToken } = read.object(json);
  return read.text(token) ? { token: token as string, refreshToken: read.text(refreshToken) } : undefined;
};

/** The sites that the user may open, in the backend's order. */
export const readSiteChoices = (reply: unknown): SiteChoice[] =>
  read
    .objectsIn(reply, "sites")
    .map((site) => ({
      ...readSite(site),
      // A stored copy has their number.
      devices: read.whole(site["devices"]) ?? read.list(site["devices"]).length,
      canOpen: site["canOpen"] === true,
      current: site["current"] === true,
    }))
    .filter(({ id, canOpen }) => id && canOpen);

/** The backend's answer to a request to work in a site; undefined without a usable token. */
export const readGrant = (reply: unknown) => {
  const pair = readPair(reply);
  const { site } = read.object(reply);
  return pair && { ...pair, site: readSite(site), isHome: read.object(site)["home"] === true };
};

const siteKey = "kestrin_site";
const homeKey = "kestrin_home_session";

/**
 * Stores the work in another site: the site, and the user's own session for the way back. A site is stored only while
 * the platform's token belongs to it, so an interrupted switch shows by the missing site.
 */
export const siteStay = (storage: OvStorage) => ({
  async read() {
    const site = readSite(readJson(await storage.getItem(siteKey)));
    const home = readPair(readJson(await storage.getItem(homeKey)));
    return home && { home, site: site.id ? site : undefined };
  },
  /** Before the token changes. */
  begin: (home: TokenPair) => storage.setItems({ [homeKey]: JSON.stringify(home), [siteKey]: undefined }),
  keepHome: (home: TokenPair) => storage.setItem(homeKey, JSON.stringify(home)),
  keepSite: (site: SiteHere) => storage.setItem(siteKey, JSON.stringify(site)),
  forget: () => storage.setItems({ [siteKey]: undefined, [homeKey]: undefined }),
});
