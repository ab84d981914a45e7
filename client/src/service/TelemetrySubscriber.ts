import type { EntityId } from "../model/ids";
import type { CmdUpdate, SubscriptionUpdate } from "../model/telemetryUpdates";

/** Someone who wants the live values of an entity, and what to call with them. */
export interface TelemetrySubscriber {
  readonly entityId: EntityId;
  readonly type: "ATTRIBUTES" | "TIMESERIES";
  readonly keys: readonly string[];
  /** Has a list for every key asked for, an empty one where nothing is new. */
  onData?(update: SubscriptionUpdate): void;
  /** The server refuses the subscription: the entity may have been deleted. */
  onRefused?(): void;
  onCmdUpdate?(update: CmdUpdate): void;
  /** The connection was lost and is back: values may have been missed, the current ones come next. */
  onReconnect?(): void;
}

export interface Subscription {
  readonly subscriber: TelemetrySubscriber;
  /** An empty list for each key, made once: a busy device sends hundreds of updates a second. */
  readonly noNews: SubscriptionUpdate["data"];
  /** The number of its command on the open socket; absent until it has been sent. */
  cmdId?: number | undefined;
  wasCut?: boolean;
}

export const writeCommand = ({ cmdId, subscriber }: Subscription, unsubscribe: boolean) => ({
  cmdId,
  type: subscriber.type,
  keys: subscriber.keys.join(","),
  entityType: subscriber.entityId.entityType,
  entityId: subscriber.entityId.id,
  unsubscribe,
  ...(subscriber.type === "TIMESERIES" ? { interval: 1000, agg: "NONE" } : {}),
});

export const subscriptionOf = (subscriber: TelemetrySubscriber): Subscription => ({
  subscriber,
  noNews: Object.fromEntries(subscriber.keys.map((key) => [key, []])),
});
