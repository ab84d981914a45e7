import type { ComponentProps } from "react";
import { ConfigCard } from "../fields/ConfigCard";
import type { Settings } from "../fields/Settings";
import { cfgOn } from "../frame/values";

interface Props extends Omit<ComponentProps<typeof ConfigCard>, "of" | "switched"> {
  of: Settings;
  /** The key of its switch, and what that is called. */
  name: string;
  label: string;
}

/** A protocol that is off shows only its switch. Its settings are kept, and saved with the rest. */
export const ProtocolCard = ({ name, label, children, ...card }: Props) => (
  <ConfigCard {...card} switched={{ name, label }}>
    {cfgOn(card.of.values[name]) && children}
  </ConfigCard>
);
