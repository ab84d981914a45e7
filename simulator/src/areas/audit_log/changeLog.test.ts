/*
 * Takes one made-up kind of thing through create, edit, run and revert, and checks both refusals
 * on the way.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { accountOf } from "../people/people";

const at = simulatorForTests();

test("a version is restored as it was saved, and the revert is the current one", () => {
  const { changeLog, people } = at.simulator.world;
  const dana = accountOf(people.demo.demo);
  let recipe = { grams: 10 };
  changeLog.restores<typeof recipe>("recipe", (snapshot) => (recipe = snapshot));
  const subject = { entity: "recipe", entityId: "soup", by: dana };
  const first = changeLog.record({
    ...subject,
    action: "create",
    summary: "Created recipe",
    snapshot: recipe,
  });
  // This changes the very object that was passed as the first snapshot. The first version still
  // says 10 only because record turns a snapshot into JSON at once.
  recipe.grams = 20;
  changeLog.record({ ...subject, action: "update", summary: "Edited recipe", snapshot: recipe });
  const run = changeLog.record({ ...subject, action: "run", summary: "Started batch run" });

  // The changes belong to the company's first site by default, so someone of another site gets the
  // same 404 as for an unknown id.
  const elsewhere = { ...dana, customerId: people.company.sites[1]!.id };
  expect(() => changeLog.revert(elsewhere, first)).toThrow(expect.objectContaining({ status: 404 }));
  expect(() => changeLog.revert(dana, run)).toThrow(expect.objectContaining({ status: 400 }));
  changeLog.revert(dana, first);

  expect(recipe).toEqual({ grams: 10 });
  expect(changeLog.versions(dana, "recipe", "soup")).toMatchObject([
    { action: "revert", snapshot: '{"grams":10}', userName: "Dana Meyer" },
    { action: "update", snapshot: '{"grams":20}' },
    { id: first },
  ]);
  // Create, update, run and revert make four; the refused reverts left no entry, and versions
  // omits the run for want of a snapshot.
  expect(changeLog.list(dana, "recipe")).toHaveLength(4);
});
