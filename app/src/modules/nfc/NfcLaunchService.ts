import { inTime, pause, type OvStorage } from "@kestrin/client";
import { ksConfirm, showSnack } from "@/config/themes";
import { viewerNow, whoMayControl, type ViewerSources } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { isOnScreen, onForeground } from "@/platform/foreground";
import { nfcHost, type LaunchTag, type NfcHost } from "@/platform/radios/nfc";
import * as read from "@/utils/read";
import type { AppLockService } from "@/utils/services/appLock/AppLockService";
import { perStay } from "@/utils/services/account/perStay";
import { passedSince } from "@/utils/passedSince";
import { decodePayload, type KestrinNfcAction } from "./KestrinNfcAction";
import { keptForMinutes, NfcQueue } from "./NfcQueue";
import { NfcService } from "./NfcService";
import { runAction, type NfcRun, type RunNeeds } from "./runAction";
import { wasSwitchedSince } from "./wasSwitchedSince";

interface Needs extends RunNeeds, ViewerSources {
  readonly storage: OvStorage;
  readonly appLock: Pick<AppLockService, "whenUnlocked">;
}

/** A tag that waited longer behind the lock screen would switch something when nobody expects it. */
const unlockPatience = 60_000;

/** Messages and questions, on whatever page people are. */
const onScreen = {
  tell: (sentence: string, lasting = false): (() => void) | undefined => showSnack(sentence, { lasting }),
  canAsk: isOnScreen,
  ask: (title: string, message = S.chConfirmBody) => ksConfirm({ title, message, confirmLabel: S.yes }),
};

const sentenceOf = ({ outcome, label, target }: NfcRun, isQueued: boolean) => {
  if (isQueued) return S.nflQueued(target, keptForMinutes);
  return {
    done: S.nflDone(label, target),
    refused: S.nflRefused,
    notAllowed: S.nflNotAllowed,
    gone: S.ddpNotFound,
    asksFirst: S.nflAskFirst(target),
    declined: undefined,
    unreachable: S.nfwUnreachable(target),
    unanswered: S.cmNoAnswer(target),
  }[outcome];
};

/** Listens for tags that start the app or bring it to the front. Called once, on a phone. */
export const hearTags = async (handle: NfcLaunchService["handle"], host: NfcHost = nfcHost) => {
  const processPending = async () => handle(await host.consumeNfcAction().catch(() => undefined));
  onForeground(() => void processPending());
  await host.addListener("onNfcAction", handle).catch(() => undefined);
  await processPending();
};

/** Runs the actions of tapped tags, reports the outcome, and retries those that didn't reach their device. */
export class NfcLaunchService {
  static readonly instance = perStay((needs: Needs) => new NfcLaunchService(needs));

  readonly #needs: Needs;
  readonly #people: typeof onScreen;
  readonly #queue: NfcQueue;
  #isHandling = false;
  #isReplaying = false;

  constructor(needs: Needs, people = onScreen) {
    this.#needs = needs;
    this.#people = people;
    this.#queue = new NfcQueue(needs.storage);
    needs.commands.onCommand = (isTo) => void this.#queue.drop(isTo);
  }

  async tap(action: KestrinNfcAction, isDoubtful = false) {
    const { stay } = this.#needs.client;
    // Somebody else who signs in at the lock screen hasn't tapped it.
    if (this.#userId && (!(await this.#isUnlockedSoon()) || stay.aborted)) return;
    const { tell, ask, canAsk } = this.#people;
    let notice: (() => void) | undefined;
    const closeNotice = () => {
      notice?.();
      notice = undefined;
    };
    const run = await runAction(this.#needs, action, {
      mayControl: this.#mayControl,
      ask: canAsk() ? (...question) => (closeNotice(), ask(...question)) : undefined,
      isDoubtful,
      onSend: (label, target) => (notice ??= tell(S.nflRunning(label, target), true)),
    });
    closeNotice();
    // The user has signed out since: store nothing of theirs, and don't show it to the next user.
    if (stay.aborted) return;
    const sentence = sentenceOf(run, run.retryLater && (await this.#queue.add(action, run.to, this.#userId)));
    if (sentence) tell(sentence);
  }

  async retryQueue() {
    if (!this.#userId || this.#isReplaying) return;
    const { stay } = this.#needs.client;
    this.#isReplaying = true;
    let replayed = 0;
    try {
      await this.#needs.appLock.whenUnlocked();
      const user = this.#userId;
      if (!user) return;
      await this.#queue.replay(user, async (action, tappedAt) => {
        const isOutdated = await wasSwitchedSince(this.#needs, action, tappedAt).catch(() => undefined);
        if (isOutdated !== false) return { stays: isOutdated === undefined };
        const mayControl = this.#mayControl && this.#userId === user;
        const { outcome, retryLater } = await runAction(this.#needs, action, { mayControl, retries: 0 });
        if (outcome === "done") replayed++;
        return { stays: retryLater && !stay.aborted };
      });
    } finally {
      this.#isReplaying = false;
    }
    if (replayed > 0) this.#people.tell(S.nflRanQueued(replayed));
  }

  async #isUnlockedSoon() {
    const since = Date.now();
    await inTime(this.#needs.appLock.whenUnlocked(), unlockPatience).catch(() => undefined);
    // Timers stand still while the phone sleeps.
    return passedSince(since) < unlockPatience;
  }

  get #userId() {
    return this.#needs.login.state.getState().user?.id?.id;
  }

  get #mayControl() {
    return whoMayControl(viewerNow(this.#needs));
  }

  async handle({ payload, isFromPhone }: LaunchTag = {}) {
    const action = this.#isHandling ? undefined : decodePayload(read.text(payload) ?? "");
    if (!action || NfcService.instance(this.#needs).isJustWritten(action)) return;
    this.#isHandling = true;
    try {
      // After a cold start the session may not be restored yet, and an app in the background may not be visible yet.
      for (let waits = 0; waits < 12 && !(this.#userId && this.#people.canAsk()); waits++) await pause(500);
      await this.tap(action, isFromPhone !== true);
    } finally {
      this.#isHandling = false;
    }
  }
}
