import type { ComponentProps } from "react";
import { CfgNumber, CfgText } from "./fields";

/** A text for a machine, such as a user name or a key: the keyboard leaves it as it is typed. */
export const CfgExact = (field: ComponentProps<typeof CfgText>) => (
  <CfgText dir="ltr" autoCapitalize="none" autoCorrect="off" spellCheck={false} {...field} />
);

/** An IP address or a host name. */
export const CfgAddress = (field: ComponentProps<typeof CfgText>) => <CfgExact inputMode="url" {...field} />;

/** Which ports there are is for the device to say. */
export const CfgPort = (field: ComponentProps<typeof CfgNumber>) => (
  <CfgNumber min={0} otherwise={0} {...field} />
);
