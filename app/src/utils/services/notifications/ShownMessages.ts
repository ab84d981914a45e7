import { createTurns, inTime, type OrvantaClient } from "@kestrin/client";
import { S } from "@/generated/S";
import type { Notice, Notices, ShownNotice } from "@/platform/notices";
import { hashOf } from "./OngoingNotifier";

interface Needs {
  readonly notices: Notices;
  readonly client: Pick<OrvantaClient, "getAlarmService" | "getNotificationService">;
}

type Message = Omit<Notice, "id" | "ongoing">;

/** Enough ids that two alarms never get the same. Other notifications have lower ones. */
const idsOfRank = 2 ** 29;
const firstOf = { critical: 2 * idsOfRank, usual: idsOfRank };
type Rank = keyof typeof firstOf;
const rankOf = (id: number): Rank | undefined =>
  id >= firstOf.critical ? "critical" : id >= firstOf.usual ? "usual" : undefined;

/** A summary of several messages. */
const idOfMany = { critical: 16_002, usual: 16_003 };
const manyIds = Object.values(idOfMany);

/**
 * Android shows 50 notifications of an app, some phones only 25, and drops further ones. So each rank has a limit of
 * its own, which leaves enough for the app's other notifications.
 */
const mostOfRank = 8;

const answerWithin = 3000;

/** Messages on the phone's screen. `Messages.java` uses the same ids and limits while the app is closed. */
export class ShownMessages {
  readonly #needs: Needs;
  readonly #inTurn = createTurns();
  #count = Date.now();

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /**
   * A later message about the same alarm replaces the earlier one. They are shown one after another, because each has
   * to make room.
   */
  show(message: Message): Promise<void> {
    // Where the phone never answers, the next one comes all the same.
    return this.#inTurn(() => inTime(this.#show(message), answerWithin));
  }

  async #show(message: Message) {
    const { notices } = this.#needs;
    const rank = message.channel === "kestrin_critical" ? "critical" : "usual";
    const alarmId = message.data?.["alarmId"];
    const number = typeof alarmId === "string" && alarmId ? hashOf(alarmId) : this.#count++;
    const id = firstOf[rank] + (number % idsOfRank);
    // Whatever fails there, the message itself is shown.
    await this.#makeRoom(rank, id, message.channel).catch(() => undefined);
    await notices.show({ ...message, id });
    // The alarm has become critical. Its earlier, less urgent message must not hide that.
    if (rank === "critical") await notices.cancel(id - idsOfRank);
  }

  /** The earlier ones become one, with their titles. */
  async #makeRoom(rank: Rank, id: number, channel: string) {
    const { notices } = this.#needs;
    const shown = await notices.shown();
    const alike = shown.filter((one) => rankOf(one.id) === rank && one.id !== id);
    if (alike.length < mostOfRank) return;
    const many = idOfMany[rank];
    const before = shown.find((one) => one.id === many)?.text.split("\n") ?? [];
    const text = [...alike.map(({ title }) => title), ...before].join("\n");
    const title = rank === "critical" ? S.ntChannelCritical : S.ntChannelGeneral;
    // First, so that none is lost where this fails.
    await notices.show({ id: many, title, text, channel });
    await notices.cancel(...alike.map((one) => one.id));
  }

  /**
   * Removes messages that somebody has read, acknowledged or cleared, here or elsewhere. If that is unknown, they stay.
   */
  async withdrawDone() {
    const { notices, client } = this.#needs;
    // The result of a button stays until people have seen it.
    const outcomes = [S.done, S.alNotDone, S.cmMaybeDone];
    const shown = (await notices.shown()).filter(
      ({ id, text }) => (rankOf(id) || manyIds.includes(id)) && !outcomes.includes(text),
    );
    if (shown.length === 0) return;
    const pageLink = {
      pageSize: 100,
      page: 0,
      sortOrder: { property: "createdTime", direction: "DESC" },
    } as const;
    const [{ data: known }, alarms] = await Promise.all([
      client.getNotificationService().getNotifications({ pageLink }),
      client
        .getAlarmService()
        .getAllAlarmsV2({ pageLink })
        .catch(() => undefined),
    ]);

    const isAbout = ({ id, title, text }: ShownNotice, { info, ...message }: (typeof known)[number]) => {
      if (manyIds.includes(id)) return text.split("\n").includes(message.subject);
      return info?.alarmId
        ? hashOf(info.alarmId) % idsOfRank === id % idsOfRank
        : message.subject === title && message.text === text;
    };
    const isDone = ({ status, info, createdTime = 0 }: (typeof known)[number]) => {
      if (status === "READ") return true;
      // An alarm that is missing in the list may still be active in another site.
      const { ackTs, clearTs } = alarms?.data.find(({ id }) => id && id.id === info?.alarmId) ?? {};
      // A comment, or worse news, may come after that.
      return [ackTs, clearTs].some((at) => at && at >= createdTime);
    };
    const done = shown.filter((one) => {
      const about = known.filter((message) => isAbout(one, message));
      return about.length > 0 && about.every(isDone);
    });
    if (done.length > 0) await notices.cancel(...done.map(({ id }) => id));
  }
}
