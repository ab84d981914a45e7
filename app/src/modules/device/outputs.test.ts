import { expect, test } from "vitest";
import { isOn } from "./outputs";

test.each([1, "1", true, "true", " TRUE ", "2.0"])("%j is on", (value) => expect(isOn(value)).toBe(true));
test.each([0, "0", false, "false", "", "off", null, undefined, {}])("%j is off", (value) =>
  expect(isOn(value)).toBe(false),
);
