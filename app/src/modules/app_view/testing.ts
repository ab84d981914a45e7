import type { JsonObject } from "@kestrin/client";
import { AppBinding } from "./design/AppBinding";
import { readAppDesign, type AppDesign } from "./design/AppDesign";
import { AppWidget } from "./design/AppWidget";

export const bindingOf = (json: JsonObject = {}): AppBinding => AppBinding.fromJson(json);

export const widgetOf = (type: string, json: JsonObject = {}): AppWidget =>
  AppWidget.fromJson({ type, ...json });

export const designOf = (groups: readonly unknown[], more: JsonObject = {}): AppDesign =>
  readAppDesign({ kestrin: { kind: "custom", layouts: [{ groups }], ...more } })!;
