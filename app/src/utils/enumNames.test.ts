/*
 * Checks that action types get their words from the catalog: RELATION_ADD_OR_UPDATE reads
 * "Relation updated".
 */
import { expect, test } from "vitest";
import { getTranslatedActionType } from "./enumNames";

test("a kind of action has words of its own", () => {
  expect(getTranslatedActionType("RELATION_ADD_OR_UPDATE")).toBe("Relation updated");
  expect(getTranslatedActionType("RPC_CALL")).toBe("RPC call");
});
