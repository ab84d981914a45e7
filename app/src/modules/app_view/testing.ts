/*
 * Builds test data for the dashboard's widgets through the application's own JSON readers, so that
 * tests get the same objects as a real design would give. It also has a stand-alone telemetry
 * feed, where a test puts values and whoever has subscribed receives them.
 */
import type { JsonObject, TelemetrySubscriber } from "@kestrin/client";
import { LiveValues } from "@/utils/services/live/LiveValues";
import { AppBinding } from "./design/AppBinding";
import { readAppDesign, type AppDesign } from "./design/AppDesign";
import { AppWidget } from "./design/AppWidget";
import { valueText } from "./values/transform";

export const bindingOf = (json: JsonObject = {}): AppBinding => AppBinding.fromJson(json);

/**
 * `json` is spread last, so a `type` in it replaces the argument.
 */
export const widgetOf = (type: string, json: JsonObject = {}): AppWidget =>
  AppWidget.fromJson({ type, ...json });

export const designOf = (groups: readonly unknown[], more: JsonObject = {}): AppDesign =>
  readAppDesign({ kestrin: { kind: "custom", layouts: [{ groups }], ...more } })!;

/** Live values that a test reports, under "<device id>:<channel>". */
export const fedValues = () => {
  // Shared by `subscribe` and `put`, and handed out so that a test can see who is still
  // subscribed.
  const subscribed = new Set<TelemetrySubscriber>();
  const subscribe = (subscriber: TelemetrySubscriber) => {
    subscribed.add(subscriber);
    return () => void subscribed.delete(subscriber);
  };
  const put = (key: string, value: unknown, ts: number) => {
    const [deviceId, channel = ""] = key.split(":");
    // Subscriptions from the same task are sent together, a moment later.
    queueMicrotask(() => {
      // The set is read when the microtask runs, so a subscriber added right after `put` in the
      // same task still gets the value. Nothing is kept for later ones.
      for (const subscriber of subscribed)
        if (subscriber.entityId.id === deviceId)
          subscriber.onData?.({ data: { [channel]: [{ ts, value: valueText(value) }] } } as never);
    });
  };
  return { values: new LiveValues(subscribe), subscribed, put };
};
