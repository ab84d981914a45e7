import { isObject, type OrvantaClient } from "@kestrin/client";
import { isOnScreen, onBackground } from "@/platform/foreground";
import { onOnline } from "@/platform/net/network";
import { notices } from "@/platform/notices";
import { push } from "@/platform/push";
import { openPhoneSettings } from "@/platform/systemSettings";
import { navigateTo } from "@/utils/appRouter";
import { foreignPath } from "@/utils/paths";
import { thing } from "@/utils/services/device/thing";
import type { KestrinBackend } from "../brand/KestrinBackend";
import type { SiteSession } from "../brand/SiteSession";
import type { Commands } from "../device/Commands";
import type { DndService } from "../dnd/DndService";
import type { ForegroundWork } from "../foreground/ForegroundWork";
import { PhoneMessages } from "./PhoneMessages";
import { PushRegistration } from "./PushRegistration";
import { QuietNotice } from "./QuietNotice";
import { ShownMessages } from "./ShownMessages";

type Own = "push" | "notices" | "shown" | "registration" | "runAction" | "openPage" | "openSystemSettings";

interface Needs extends Omit<ConstructorParameters<typeof PhoneMessages>[0], Own> {
  readonly client: OrvantaClient;
  readonly backend: KestrinBackend;
  readonly site: SiteSession;
  readonly commands: Pick<Commands, "follow">;
  readonly dnd: DndService;
  readonly foreground: ForegroundWork;
  readonly settings: { readonly pushPhonesPath: string; readonly pushActionsPath: string };
}

const lookEvery = 5 * 60_000;

export const createPhoneMessages = (needs: Needs): PhoneMessages => {
  const { client, backend, site, commands, dnd, foreground, settings, status } = needs;
  const shown = new ShownMessages({ notices, client });
  const messages = new PhoneMessages({
    ...needs,
    push,
    notices,
    shown,
    registration: new PushRegistration({ client, backend, path: settings.pushPhonesPath }),
    async runAction(id, { alarmId }) {
      if (!settings.pushActionsPath) return false;
      const path = `${settings.pushActionsPath}/${encodeURIComponent(id)}`;
      // Alarms may be handled at a wall without the PIN. Another button may disarm the home.
      const free = alarmId === undefined ? undefined : "free";
      const answer = site.whereverItIs((backend) => backend.post(path, undefined, free));
      const reply = await commands.follow(thing(), answer);
      return isObject(reply) && reply["done"] === true;
    },
    openPage: (path, said) => navigateTo(foreignPath(path), { byLink: true, state: { said } }),
    openSystemSettings: () => openPhoneSettings("AppNotification"),
  });
  dnd.config.subscribe(() => void messages.tellQuietHours().catch(() => undefined));
  foreground.steps.add(() => messages.catchUp());
  onOnline(() => void messages.catchUp().catch(() => undefined));
  const quietNotice = new QuietNotice({ dnd, notices, isAllowed: () => status.getState().allowed === true });
  foreground.steps.add(() => quietNotice.update());
  const withdraw = () => client.getAccessToken() && shown.withdrawDone().catch(() => undefined);
  foreground.steps.add(({ reachable }) => reachable && withdraw());
  // What people have dealt with in the app is removed before they see the phone's notifications again.
  onBackground(() => void withdraw());
  // What others deal with meanwhile is removed as long as the phone lets the app run in the background.
  setInterval(() => {
    if (!isOnScreen()) void withdraw();
    // People who have signed in and put the phone away rely on their alarms.
    if (client.getAccessToken()) void messages.catchUp().catch(() => undefined);
  }, lookEvery);
  return messages;
};
