import type { ComponentProps } from "react";
import { Ks, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { useIsOld } from "@/core/data/pageAge";

interface Props extends Omit<ComponentProps<typeof KsStatusPill>, "dot"> {
  /** The thing in this state, if nothing next to it says so. */
  of?: string;
}

/** The current state of something, such as "Online". It is unknown while nothing new can arrive. */
export const NowPill = ({ of, label, color }: Props) => {
  const isOld = useIsOld();
  const word = isOld ? S.cpUnknown : label;
  return (
    <KsStatusPill
      dot
      label={of === undefined ? word : `${of} · ${word}`}
      color={isOld ? "var(--ks-text-lo)" : color}
    />
  );
};

export const OnlinePill = ({ online }: { online: boolean }) => (
  <NowPill
    label={online ? S.dvOnline : S.dvOffline}
    color={online ? Ks.palette.success : "var(--ks-text-lo)"}
  />
);
