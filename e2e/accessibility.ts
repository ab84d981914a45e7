import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import { expect, type Page } from "@playwright/test";
import type Axe from "axe-core";

declare const axe: typeof Axe;

const source = readFileSync(createRequire(import.meta.url).resolve("axe-core/axe.min.js"), "utf8");

/**
 * Faults that would keep people with impaired sight, hearing or movement out. The content of frames belongs to another
 * server.
 */
export const accessibilityFaults = async (page: Page) => {
  if (!(await page.evaluate(() => "axe" in window))) await page.evaluate(source);
  return page.evaluate(async () => {
    // To describe every element that passes takes longer than the check.
    const { violations } = await axe.run({ iframes: false, resultTypes: ["violations"], selectors: false });
    return violations.map(({ help, nodes }) => [help, ...nodes.map(({ html }) => html)]);
  });
};

export const expectAccessible = async (page: Page) => expect(await accessibilityFaults(page)).toEqual([]);
