import { S } from "@/generated/S";
import { textFamily } from "@/utils/locale/textFamily";

const roleText = textFamily(S, "ckR");

/** The name of a role preset: basic, operator, engineer, manager. */
export const catalogRoleName = (role: string): string | undefined => roleText(`${role}_name`);

/** The name of a feature key such as "device.section.sms_control"; nothing for one that is not known here. */
export const catalogFeature = textFamily(S, "ckF");

/** The name of a group of features, such as "deviceSections". */
export const catalogGroup = textFamily(S, "ckG");
