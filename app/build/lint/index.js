/*
 * Gathers the lint rules into one plugin with the name `app`, where a configuration addresses each
 * by its key in `rules`.
 */
import { commandLine } from "./commandLine.js";
import { failureClass } from "./failureClass.js";
import { featureBounds } from "./featureBounds.js";
import { visibleText } from "./visibleText.js";

export default {
  meta: { name: "app" },
  rules: {
    "command-line": commandLine,
    "failure-class": failureClass,
    "feature-bounds": featureBounds,
    "visible-text": visibleText,
  },
};
