import { useState, type ComponentProps } from "react";
import OpenIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import CloseIcon from "~icons/material-symbols/keyboard-arrow-up-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { cfgOn } from "../frame/values";
import { ConfigCard } from "./ConfigCard";

/** One of many slots with a switch. While it is off, it keeps its fields out of sight until they are asked for. */
export function FoldingCard({ children, trailing, ...card }: ComponentProps<typeof ConfigCard>) {
  const isOn = cfgOn(card.of?.values["enable"]);
  const [isAsked, setAsked] = useState(false);
  const opener = (
    <KsIconButton
      icon={isAsked ? CloseIcon : OpenIcon}
      label={S.details}
      aria-expanded={isAsked}
      onClick={() => setAsked(!isAsked)}
    />
  );
  return (
    <ConfigCard {...card} switched trailing={isOn ? trailing : opener}>
      {(isOn || isAsked) && children}
    </ConfigCard>
  );
}
