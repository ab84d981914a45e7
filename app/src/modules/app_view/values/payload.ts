import { isObject } from "@kestrin/client";
import { readJson } from "@/utils/readJson";
import { round } from "@/utils/round";
import type { AppBinding } from "../design/AppBinding";
import { numberOrNull } from "./numbers";
import { onWords, valueText } from "./transform";

type Values = Readonly<Record<string, unknown>>;

const placeholder = String.raw`\{\{\s*(value2|value|index)\s*(?::\s*(int|float|bool|string)\s*)?\}\}`;
const placeholders = new RegExp(placeholder, "g");
const quotedOrBare = new RegExp(String.raw`"(?:[^"\\]|\\.)*"|${placeholder}`, "gs");

export const isTruthy = (value: unknown): boolean => {
  const number = numberOrNull(value);
  return number === undefined ? onWords.includes(valueText(value).trim().toLowerCase()) : number > 0;
};

const typed = (value: unknown, type: string | undefined): unknown => {
  if (type === "int") return round(numberOrNull(value) ?? 0);
  if (type === "float") return numberOrNull(value) ?? 0;
  if (type === "bool") return isTruthy(value);
  return type === "string" ? valueText(value) : (value ?? null);
};

const withWords = (text: string, values: Values, write = (words: string) => words) =>
  text.replace(placeholders, (_, name: string, type?: string) => write(valueText(typed(values[name], type))));

/** Each value goes in as JSON, so that nothing people type can end a text or add params of its own. */
const withJson = (template: string, values: Values) =>
  template.replace(quotedOrBare, (found, name?: string, type?: string) =>
    name === undefined
      ? withWords(found, values, (words) => JSON.stringify(words).slice(1, -1))
      : JSON.stringify(typed(values[name], type)),
  );

/** The params of a command. A template that is no JSON, such as `SET {{value}}`, gives a text or a number. */
export const buildPayload = (binding: AppBinding, value: unknown, value2?: unknown): unknown => {
  const template = binding.payloadTemplate?.trim();
  if (!template) return { index: binding.index ?? null, value };
  const values = { value, value2, index: binding.index ?? 1 };
  const params = readJson(withJson(template, values));
  if (params !== undefined) return params;
  const text = withWords(template, values);
  return numberOrNull(text) ?? text;
};

export const hasBrokenTemplate = ({ payloadTemplate }: AppBinding): boolean => {
  const template = payloadTemplate?.trim();
  return !!template && readJson(withJson(template, { value: "", value2: "", index: 1 })) === undefined;
};

/** What a tile shows until the device has answered a command with these params. */
export const optimisticValue = (params: unknown): unknown => {
  if (params == null || Array.isArray(params)) return undefined;
  if (!isObject(params)) return params;
  const [only, other] = Object.keys(params).filter((key) => key !== "index");
  return params["value"] ?? (only !== undefined && other === undefined ? params[only] : null) ?? undefined;
};
