import type { ComponentType } from "react";
import type { Pattern } from "@/utils/paths";
import type { Audience } from "./access";

/** What opens at an address. Its code is loaded when it is first needed. */
export interface Page {
  readonly place: "shell" | "smartHub" | "detail" | "outer";
  readonly load: () => Promise<ComponentType>;
  /** Anybody else who opens its address is told that they have no access. */
  readonly isFor: Audience | undefined;
}

/** The pages of one feature, in its `routes.ts`. */
export type FeaturePages = Readonly<Partial<Record<Pattern, Page>>>;

const at =
  (place: Page["place"]) =>
  (load: Page["load"], isFor?: Audience): Page => ({ place, load, isFor });

/** Beside the navigation. */
export const shellPage = at("shell");
/** Above the navigation, with the whole screen to itself. */
export const detailPage = at("detail");
/** Under the header and the tabs of the smart hub. */
export const smartHubTab = at("smartHub");
/** Open to people who are not signed in, or not yet wholly. */
export const outerPage = at("outer");
