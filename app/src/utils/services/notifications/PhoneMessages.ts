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
import type { PushRegistration } from "./PushRegistration";
import { unregistered, type PushStatus } from "./PushStatus";
import { endQuiet } from "./QuietNotice";
import type { ShownMessages } from "./ShownMessages";
import type { UnreadCount } from "./UnreadCount";
import type { PhoneKey } from "../account/storedKeys";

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
  /** Push messages only work with the server that the app was built for. */
  readonly isCustomEndpoint: () => Promise<boolean>;
  /** Makes the backend carry out a button's action; the result is the device's. */
  readonly runAction: (id: string, data: Readonly<Record<string, unknown>>) => Promise<boolean>;
  readonly whenUnlocked: () => Promise<void>;
  /** The account whose data is on the phone, signed in or not. */
  readonly owner: () => Promise<string | undefined>;
  /** The page can show the message's text at once: without network there is nothing else. */
  readonly openPage: (path: string, said: Said) => void;
  readonly openSystemSettings: () => Promise<void>;
}

const newSession = () => {
  let begin = () => {};
  const begun = new Promise<void>((resolve) => (begin = resolve));
  return { begun, begin };
};

/** The phone's push token, while an account uses it. */
const ownKey = "ks_push_token";
/** The last push token of an account that has signed out. Without network the phone could not unregister it. */
const leftKey: PhoneKey = "ks_push_left";

/** The notification that no more messages come. */
const endedId = 16_004;

/** How long a button that was pressed while the app was closed waits for the session. */
const actionPatience = 60_000;

/** Messages from the servers, how they show on this phone, and what a tap on them does. */
export class PhoneMessages {
  readonly #needs: Needs;
  #starting: Promise<void> | undefined;
  #token: string | undefined;
  /** Replaced at each sign-out: what began before it no longer counts. */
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
      // Also for the app's own notifications: Android drops one without a channel.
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

  /** Reads again whether messages are allowed, and repeats a failed registration. */
  async refresh() {
    if (!(await this.#canPush())) return;
    const allowed = await this.#needs.push.isAllowed();
    this.#needs.status.setState({ allowed });
    if (allowed && !this.#needs.status.getState().registered) await this.init();
  }

  async turnOn() {
    if (await this.#needs.push.askPermission()) await this.init();
    // People can allow them there.
    else await this.#needs.openSystemSettings();
  }

  /** Again after a change of the language. */
  nameChannels() {
    return this.#needs.notices.createChannels(channels());
  }

  /** Again after each change of "do not disturb". */
  async tellQuietHours() {
    const { push, dnd } = this.#needs;
    // Without network the phone may have no new token yet, but still has to know when to be quiet.
    if (await this.#address()) await push.setQuietHours(dnd.hours);
  }

  /**
   * Called while the session's token still works. The phone forgets its push token first, because that needs no server.
   */
  async stop() {
    const { push, registration, storage } = this.#needs;
    const known = this.#address().catch(() => undefined);
    this.#token = undefined;
    this.#session = newSession();
    this.#needs.status.setState(unregistered, true);
    if (push.isSupported) await push.setQuietHours("").catch(() => undefined);
    if (!(await this.#canPush())) return;
    // If the session has expired, people who rely on their alarms have to know. After a sign-out they know already.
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

  /** Repeats what failed for lack of a network, a server or a permission. */
  async catchUp() {
    const { push, status, storage } = this.#needs;
    await this.#starting;
    if (status.getState().allowed !== undefined) return this.refresh();
    // The phone doesn't report whether it could unregister the last account's token.
    if (!this.#starting && !this.#token && push.isSupported && (await storage.getItem(leftKey)))
      await push.unregister();
  }

  /** Never the token to which another account's messages are still sent. */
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

  /** Removes everything of the account from the screen. */
  clear() {
    return this.#needs.notices.clear();
  }

  async #canPush() {
    return this.#needs.push.isSupported && !(await this.#needs.isCustomEndpoint());
  }

  /** The signed-in user's push token. On a full phone it is only known until the app closes. */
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

  /** Shows the result to the person who pressed the button. */
  async #run(action: string, { id, title, data = {} }: NoticeTap["notice"]) {
    const { runAction, whenUnlocked, notices, owner } = this.#needs;
    const pressed = Date.now();
    const [meantFor] = await Promise.all([owner(), this.#session.begun]);
    // Another user has signed in, who must neither run the action nor read the message.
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
