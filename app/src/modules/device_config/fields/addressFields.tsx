import type { ComponentProps } from "react";
import { CfgNumber, CfgText } from "./fields";

/** An IP address or a host name. */
export const CfgAddress = (field: ComponentProps<typeof CfgText>) => <CfgText inputMode="url" {...field} />;

/** Which ports there are is for the device to say. */
export const CfgPort = (field: ComponentProps<typeof CfgNumber>) => (
  <CfgNumber min={0} otherwise={0} {...field} />
);
