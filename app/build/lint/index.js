import { featureBounds } from "./featureBounds.js";
import { formStart } from "./formStart.js";
import { visibleText } from "./visibleText.js";

export default {
  meta: { name: "app" },
  rules: { "feature-bounds": featureBounds, "form-start": formStart, "visible-text": visibleText },
};
