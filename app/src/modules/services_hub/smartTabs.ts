import { S } from "@/generated/S";

/** Each has a path of its own. */
export const smartTabs = () =>
  [
    { value: "/smart", label: S.whScenes },
    { value: "/smart/automations", label: S.auTitle },
  ] as const;
