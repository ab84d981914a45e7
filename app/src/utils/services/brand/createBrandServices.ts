/*
 * Builds the brand's services around one platform client and one brand backend, and connects them
 * to the app's events. The backend is made first because the gate, the site session, the
 * entitlements and the channel names share it; the others work from the client. Embedded sessions
 * catch up whenever the app returns to the foreground or the network comes back. `onSignedIn` is
 * only returned here, so the caller has to run it for each signed-in user.
 */
import type { OrvantaClient, OvStorage, User } from "@kestrin/client";
import type { OverlayService } from "@/config/themes/overlay/overlay";
import { onForeground } from "@/platform/foreground";
import { onOnline } from "@/platform/net/network";
import type { AccountData } from "../account/AccountData";
import type { CommunicationService } from "../communication/CommunicationService";
import { DashboardSessions } from "../session/DashboardSessions";
import { AccountGate } from "./AccountGate";
import { ChannelNamesStore } from "./ChannelNamesStore";
import { EntitlementStore } from "./Entitlement";
import { FavouritesStore } from "./FavouritesStore";
import { KestrinBackend } from "./KestrinBackend";
import { SiteSession } from "./SiteSession";
import { WebSession } from "./WebSession";

/** What the brand adds to the platform, as pages see it. */
export interface BrandServices {
  readonly backend: KestrinBackend;
  readonly gate: AccountGate;
  readonly site: SiteSession;
  readonly entitlements: EntitlementStore;
  readonly channelNames: ChannelNamesStore;
  readonly favourites: FavouritesStore;
  readonly webSession: WebSession;
  readonly dashboardSessions: DashboardSessions;
}

interface Needs {
  readonly client: OrvantaClient;
  readonly storage: OvStorage;
  readonly accountData: AccountData;
  readonly events: CommunicationService;
  readonly fetch: typeof fetch;
  /**
   * The type is derived from the constructor, so it follows any change there.
   */
  readonly hold?: ConstructorParameters<typeof KestrinBackend>[0]["hold"];
  readonly phone?: ConstructorParameters<typeof ChannelNamesStore>[2];
  readonly overlay: Pick<OverlayService, "showErrorNotification" | "showInfoNotification">;
  readonly settings: { readonly brandUrl: string; readonly webUrl: string; readonly entitlementPath: string };
}

export const createBrandServices = (needs: Needs) => {
  const { client, storage, accountData, events, fetch, hold, overlay, settings } = needs;
  const backend = new KestrinBackend({ url: settings.brandUrl, platform: client, fetch, hold });
  // A function, because the answer changes with each sign-in and sign-out. It only asks whether a
  // token exists, so an expired one counts as signed in.
  const isSignedIn = () => client.getAccessToken() !== undefined;
  const askPlatform = () => client.getUserService().getUser();
  const services: BrandServices = {
    backend,
    gate: new AccountGate({ backend, events, isSignedIn, askPlatform }),
    site: new SiteSession({ client, backend, fetch, storage, accountData, events, overlay }),
    entitlements: new EntitlementStore(backend, storage, settings.entitlementPath),
    channelNames: new ChannelNamesStore(backend, client, needs.phone),
    favourites: new FavouritesStore({ client, storage }),
    webSession: new WebSession({ client, url: settings.webUrl }),
    dashboardSessions: new DashboardSessions(client),
  };
  const { gate, entitlements, favourites, webSession, dashboardSessions } = services;

  // Both events matter, since a sign-out may have happened without a network. `WebSession` returns
  // at once when no sign-out is owed, so frequent calls cost little.
  for (const embedded of [webSession, dashboardSessions])
    for (const on of [onForeground, onOnline]) on(() => embedded.catchUp());

  /** Also after a switch to another site, where the same user may have other rights. */
  const onSignedIn = (user: User) => {
    // Nothing is awaited: the loads and the check run side by side, and the caller can't tell when
    // they finish.
    void entitlements.load();
    void favourites.load();
    // `user.id` is an object that wraps the plain id. Without it the gate isn't checked.
    if (user.id) void gate.check(user.id.id);
  };
  return { services, onSignedIn };
};
