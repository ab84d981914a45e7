import { isObject, type JsonObject } from "@kestrin/client";
import { AppBinding, isDeviceRef, variablePrefix } from "./AppBinding";
import { widgetsOf, type AppDesign, type AppVariable } from "./AppDesign";
import type { AppWidget } from "./AppWidget";

export interface NamedDevice {
  readonly id: string;
  readonly name: string | undefined;
}

/** The devices to use in place of each `deviceId`; undefined for a variable without a device. */
type StandIns = ReadonlyMap<string, NamedDevice | undefined>;

const rebind = (binding: unknown, standIns: StandIns): unknown => {
  if (!isObject(binding) || typeof binding["deviceId"] !== "string") return binding;
  const { deviceId } = binding;
  if (!standIns.has(deviceId) && !deviceId.startsWith(variablePrefix)) return binding;
  const device = standIns.get(deviceId);
  return { ...binding, deviceId: device?.id, deviceName: device?.name };
};

/** Options name devices too: the lines of a chart, the rows of a table, the pins of a plan. */
const rebindOptions = (opts: JsonObject, standIns: StandIns): JsonObject => {
  const rebound = { ...opts };
  for (const key of ["series", "rows"])
    if (Array.isArray(opts[key])) rebound[key] = opts[key].map((entry) => rebind(entry, standIns));
  if (Array.isArray(opts["pins"]))
    rebound["pins"] = opts["pins"].map((pin) =>
      isObject(pin) && pin["bind"] ? { ...pin, bind: rebind(pin["bind"], standIns) } : pin,
    );
  const current = opts["currentDeviceId"];
  if (typeof current === "string") rebound["currentDeviceId"] = standIns.get(current)?.id ?? current;
  return rebound;
};

const rebindWidget = (widget: AppWidget, standIns: StandIns): AppWidget => ({
  ...widget,
  bind: AppBinding.fromJson(rebind(widget.json["bind"], standIns)),
  opts: rebindOptions(widget.opts, standIns),
});

/** The `deviceId` that "view as" replaces: the first variable, or else the one device that all tiles share. */
export const replaceableOf = (design: AppDesign): string | undefined => {
  const [first] = design.variables;
  if (first) return variablePrefix + first.name;
  const [only, other] = new Set(widgetsOf(design).flatMap(({ bind }) => bind.deviceId ?? []));
  return other === undefined && isDeviceRef(only) ? only : undefined;
};

const standInsOf = (variables: readonly AppVariable[]) => {
  const standIns = new Map<string, NamedDevice | undefined>();
  for (const { name, deviceId: id, deviceName } of variables.toReversed())
    standIns.set(variablePrefix + name, isDeviceRef(id) ? { id, name: deviceName ?? name } : undefined);
  return standIns;
};

/** One tile with devices in place of variables. */
export const withVariables = (widget: AppWidget, variables: readonly AppVariable[]): AppWidget =>
  rebindWidget(widget, standInsOf(variables));

/** The design with devices in place of its variables, and with `chosen` in place of the replaceable one. */
export const withDevices = (
  design: AppDesign,
  chosen?: NamedDevice,
  replaced = replaceableOf(design),
): AppDesign => {
  const standIns = standInsOf(design.variables);
  if (chosen && replaced) standIns.set(replaced, chosen);
  const zones = design.zones.map((zone) => ({
    ...zone,
    widgets: zone.widgets.map((widget) => rebindWidget(widget, standIns)),
  }));
  return { ...design, zones };
};
