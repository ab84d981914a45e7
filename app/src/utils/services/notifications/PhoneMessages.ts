import { pause, type OvStorage } from "@kestrin/client";
import type { StoreApi } from "zustand/vanilla";
import { S } from "@/generated/S";
import { isOnScreen } from "@/platform/foreground";
import type { Notices, NoticeTap } from "@/platform/notices";
import type { Push, PushMessage } from "@/platform/push";
import { passedSince } from "@/utils/passedSince";
import type { DndService } from "../dnd/DndService";
import { mayBeDone } from "../failure/failureOf";
import type { OvLogger } from "../logger/OvLogger";
import { channelFor, channels } from "./channels";
import { actionsOf, targetOf } from "./messageData";
import { unregistered, type PushStatus } from "./NotificationService";
import type { PushRegistration } from "./PushRegistration";
import { endQuiet } from "./QuietNotice";
import type { ShownMessages } from "./ShownMessages";
import type { UnreadCount } from "./UnreadCount";
import type { PhoneKey } from "../account/PhoneKey";

/** @public What a message said, and when it came. */
export type Said = Pick<PushMessage, "title" | "text"> & { readonly at: number };

interface Needs {
  readonly status: StoreApi<PushStatus>;
  readonly push: Push;
  readonly notices: Notices;
  readonly shown: ShownMessages;
  readonly registration: PushRegistration;
  readonly storage: OvStorage;
  readonly unread: UnreadCount;
  readonly dnd: Pick<DndService, "hours" | "isActive" | "endQuiet">;
  readonly logger: OvLogger;
  /** The push project belongs to the server that the app was built for. */
  readonly isCustomEndpoint: () => Promise<boolean>;
  /** Has the brand backend do what a button stands for; the answer is the device's. */
  readonly runAction: (id: string, data: Readonly<Record<string, unknown>>) => Promise<boolean>;
  readonly whenUnlocked: () => Promise<void>;
  /** To whom the phone belongs, signed in or not. */
  readonly owner: () => Promise<string | undefined>;
  /** It may show at once what the message said: without network there is nothing else. */
  readonly openPage: (path: string, said: Said) => void;
  readonly openSystemSettings: () => Promise<void>;
}

const newSession = () => {
  let begin = () => {};
  const begun = new Promise<void>((resolve) => (begin = resolve));
  return { begun, begin };
};

/** The phone's address for messages, while an account has it. */
const ownKey = "ks_push_token";
/** The last one that an account has left behind. Without network the phone could not give it up. */
const leftKey: PhoneKey = "ks_push_left";

/** Says that no message comes any more. */
const endedId = 16_004;

/** A button pressed while the app was closed waits this long for the session. */
const actionPatience = 60_000;

/** Messages from the servers, how they show on this phone, and what a tap on them does. */
export class PhoneMessages {
  readonly #needs: Needs;
  #starting: Promise<void> | undefined;
  #token: string | undefined;
  /** Another one after each sign-out: what began before it no longer counts. */
  #session = newSession();

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** From the start of the app, so that a tap that started it opens its page, signed in or not. */
  async listen() {
    const { push, notices } = this.#needs;
    await notices.onTap((tap) => void this.#tapped(tap));
    if (!push.isSupported) return;
    void this.catchUp().catch(() => undefined);
    await push.listen({
      token: (token) => this.#tokenChanged(token),
      received: (message) => this.#received(message),
      tapped: (message) => this.#open(message),
    });
  }

  /** Needs somebody signed in. A second call joins the first. */
  init(): Promise<void> {
    return (this.#starting ??= this.#start().finally(() => (this.#starting = undefined)));
  }

  async #start() {
    const { push, status, logger } = this.#needs;
    this.#session.begin();
    try {
      // Also for what the app itself shows: without its channel the phone drops a notification.
      await this.nameChannels();
      await this.#needs.notices.cancel(endedId);
      if (await this.#canPush()) {
        const allowed = await push.askPermission();
        status.setState({ allowed });
        if (allowed) {
          await this.#register(await this.#ownToken());
          await this.tellQuietHours();
        }
      }
    } catch (error) {
      logger.error("push messages: not started:", error);
    }
  }

  /** Reads again whether messages are allowed, and makes up for a registration that failed. */
  async refresh() {
    if (!(await this.#canPush())) return;
    const allowed = await this.#needs.push.isAllowed();
    this.#needs.status.setState({ allowed });
    if (allowed && !this.#needs.status.getState().registered) await this.init();
  }

  async turnOn() {
    if (await this.#needs.push.askPermission()) await this.init();
    // There people have to allow it.
    else await this.#needs.openSystemSettings();
  }

  /** Again after a change of the language. */
  nameChannels() {
    return this.#needs.notices.createChannels(channels());
  }

  /** Again after each change of "do not disturb". */
  async tellQuietHours() {
    const { push, dnd } = this.#needs;
    // Without network the phone may not have got its address anew, and rings or is quiet all the same.
    if (await this.#address()) await push.setQuietHours(dnd.hours);
  }

  /** While the token of the session still works. The phone forgets its address first: that needs no server. */
  async stop() {
    const { push, registration, storage } = this.#needs;
    const known = this.#address().catch(() => undefined);
    this.#token = undefined;
    this.#session = newSession();
    this.#needs.status.setState(unregistered, true);
    if (push.isSupported) await push.setQuietHours("").catch(() => undefined);
    if (!(await this.#canPush())) return;
    // The session has ended by itself. Who counts on their alarms has to hear of it, and who has signed out knows.
    if (!isOnScreen()) await this.#tellEnd().catch(console.error);
    const token = await known;
    if (token) await storage.setItems({ [leftKey]: token, [ownKey]: undefined }).catch(console.error);
    await push.unregister().catch(() => undefined);
    if (token) await registration.remove(token);
  }

  #tellEnd() {
    const { notices, dnd } = this.#needs;
    const channel = channelFor({}, dnd.isActive);
    return notices.show({ id: endedId, title: S.ntChannelCritical, text: S.tfwSignIn, channel });
  }

  /** What failed for want of a network, a server or people's permission is made up for. */
  async catchUp() {
    const { push, status, storage } = this.#needs;
    if (status.getState().allowed !== undefined) return this.refresh();
    // The phone doesn't tell whether it could give up the last account's address.
    if (!this.#starting && !this.#token && push.isSupported && (await storage.getItem(leftKey)))
      await push.unregister();
  }

  /** Never the one that another account's messages still go to. */
  async #ownToken() {
    const { push, storage } = this.#needs;
    const left = await storage.getItem(leftKey);
    for (let tries = 0; tries < 5; tries++) {
      const token = await push.register();
      if (token !== left) return token;
      await push.unregister();
      await pause(1_000);
    }
    throw new Error("The phone still has the last account's address");
  }

  /** Nothing of the account stays in sight. */
  clear() {
    return this.#needs.notices.clear();
  }

  async #canPush() {
    return this.#needs.push.isSupported && !(await this.#needs.isCustomEndpoint());
  }

  /** The one that whoever is here has. A full phone knows it only until the app closes. */
  async #address() {
    return this.#token ?? (await this.#needs.storage.getItem(ownKey));
  }

  async #register(token: string) {
    const session = this.#session;
    this.#token = token;
    await this.#needs.storage.setItems({ [ownKey]: token, [leftKey]: undefined }).catch(console.error);
    const status = await this.#needs.registration.register(token);
    if (session === this.#session) this.#needs.status.setState(status);
  }

  /** The first token is waited for by `init`; the phone may replace it at any time. */
  async #tokenChanged(token: string) {
    if (this.#token !== undefined && token !== this.#token) await this.#register(token);
  }

  async #received({ title, text, data }: PushMessage) {
    const { shown, dnd, unread, logger } = this.#needs;
    // Somebody has signed out without a network, and the servers still send to them.
    if (!(await this.#address())) return;
    unread.updateSoon();
    const channel = channelFor(data, dnd.isActive);
    await shown
      .show({ title, text, channel, data, actions: actionsOf(data) })
      .catch((error: unknown) => logger.error("notification: not shown:", error));
  }

  async #tapped({ notice, action }: NoticeTap) {
    if (action === endQuiet) await this.#needs.dnd.endQuiet();
    else if (action) await this.#run(action, notice);
    else this.#open(notice);
  }

  #open({ title, text, data = {}, shownAt = Date.now() }: Omit<NoticeTap["notice"], "id">) {
    this.#needs.openPage(targetOf(data), { title, text, at: shownAt });
  }

  /** Whoever pressed it sees what came of it. */
  async #run(action: string, { id, title, data = {} }: NoticeTap["notice"]) {
    const { runAction, whenUnlocked, notices, owner } = this.#needs;
    const pressed = Date.now();
    const [meantFor] = await Promise.all([owner(), this.#session.begun]);
    // Somebody else has signed in, who must neither act on it nor read of it.
    if ((await owner()) !== meantFor) return;
    await whenUnlocked();
    const isMeant = passedSince(pressed) <= actionPatience;
    const run = async () => ((await runAction(action, data)) ? S.done : S.alNotDone);
    const whyNot = (error: unknown) => (mayBeDone(error) ? S.cmMaybeDone : S.alNotDone);
    const text = isMeant ? await run().catch(whyNot) : S.alNotDone;
    const actions = text === S.done ? [] : actionsOf(data);
    await notices.show({ id, title, text, channel: "kestrin_quiet", data, actions });
  }
}
