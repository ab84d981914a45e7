import { S } from "@/generated/S";

/** "device.section.sms_control" is called `DeviceSectionSmsControl` among the texts. */
const keyOf = (name: string) =>
  name
    .split(/[._]/)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join("");

export const textAt = (prefix: string, name: string): string | undefined => {
  const text: unknown = S[(prefix + keyOf(name)) as keyof typeof S];
  return typeof text === "string" ? text : undefined;
};

/** The name of a role preset: basic, operator, engineer, manager. */
export const catalogRoleName = (role: string): string | undefined =>
  ({
    basic: S.ckRBasicName,
    operator: S.ckROperatorName,
    engineer: S.ckREngineerName,
    manager: S.ckRManagerName,
  })[role];

/** The name of a feature key such as "device.section.sms_control"; nothing for one that is not known here. */
export const catalogFeature = (feature: string): string | undefined => textAt("ckF", feature);

/** The name of a group of features, such as "deviceSections". */
export const catalogGroup = (group: string): string | undefined => textAt("ckG", group);
