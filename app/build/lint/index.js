import { featureBounds } from "./featureBounds.js";
import { visibleText } from "./visibleText.js";

export default {
  meta: { name: "app" },
  rules: { "feature-bounds": featureBounds, "visible-text": visibleText },
};
