/*
 * Checks the colour scheme of text on the backdrop: a zone's colour decides first, then the
 * design's surface if there is a picture, and otherwise none is set.
 */
import { expect, test } from "vitest";
import { readAppDesign } from "../design/AppDesign";
import { inkOnBackdrop } from "./Backdrop";

const picture = "data:image/png;base64,AA==";

// The second row has a light colour that wins over a dark surface. The third names no surface and
// still gets "light".
test.each([
  [{ bgColor: "#101418" }, {}, "dark"],
  [{ bgColor: "FFB020" }, { theme: { surface: "dark" } }, "light"],
  [{ bg: picture }, {}, "light"],
  [{}, { bg: picture, theme: { surface: "dark" } }, "dark"],
  [{}, {}, undefined],
])("words on a zone with %j in a design with %j are those of a %s page", (zone, more, scheme) => {
  const design = readAppDesign({
    kestrin: { kind: "custom", layouts: [{ groups: [{ id: "z", ...zone }] }], ...more },
  })!;
  expect(inkOnBackdrop(design, design.zones[0])).toHaveProperty("--backdrop-scheme", scheme);
});
