import type { ReactNode } from "react";
import ChevronIcon from "~icons/material-symbols/chevron-right-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import MachineIcon from "~icons/material-symbols/precision-manufacturing-outline-rounded";
import AreaIcon from "~icons/material-symbols/subdirectory-arrow-right-rounded";
import DowntimeIcon from "~icons/material-symbols/timelapse-outline-rounded";
import { Ks, KsIconChip } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { useIsOld } from "@/core/data/pageAge";
import { S } from "@/generated/S";
import { webAppLink } from "@/modules/connect_shared/webApp";
import { navigateTo } from "@/utils/appRouter";
import { pathTo, type Path } from "@/utils/paths";
import { path } from "@/utils/requests";
import { BoldSubString } from "@/widgets/BoldSubString";
import { NowPill } from "@/widgets/NowPill";
import { onlineLook, stateLook } from "./placeLooks";
import type { LiveStates, PlaceSite } from "./Places";
import type { TreeRow } from "./siteTree";
import styles from "./tree.module.css";

export interface RowContext {
  site: PlaceSite;
  live?: Load<LiveStates>;
  search: string;
  onToggle: (id: string) => void;
}

/** Limited, so that the names keep most of the width at any depth. As a CSS variable it would restyle the whole row. */
const indentAt = (depth: number) => `min(${depth * 14}px, 35%)`;

export const PlaceRow = ({ row, ...context }: RowContext & { row: TreeRow }) => (
  <div className={styles.indent} style={{ paddingInlineStart: indentAt(row.depth) }}>
    {content(row, context)}
  </div>
);

const content = (row: TreeRow, { site, live, search, onToggle }: RowContext) => {
  switch (row.kind) {
    case "downtime":
      return <DowntimeRow site={site} />;
    case "notInArea":
      return <p className={styles.label}>{S.plNotInArea}</p>;
    case "area":
      return (
        <Branch
          leading={<AreaIcon className={styles.arrow} />}
          title={row.area.name}
          count={row.count}
          open={row.open}
          onTap={() => onToggle(row.area.id)}
        />
      );
    case "asset": {
      const { id, name } = row.asset;
      const state = live?.data?.get(id);
      return (
        <Leaf
          leading={<MachineIcon className={styles.icon} />}
          name={name}
          search={search}
          state={state === undefined ? undefined : stateLook(state, live?.lastKnown !== undefined)}
          to={() => webAppLink(path`/assets/${id}`, name)}
        />
      );
    }
    case "device": {
      const { id, name, code, online } = row.device;
      return (
        <Leaf
          leading={<DeviceMark online={online} />}
          name={name}
          code={code === name ? undefined : code}
          search={search}
          state={onlineLook(online)}
          to={() => pathTo("/devices/device/:id/control", { id, name })}
        />
      );
    }
  }
};

const DeviceMark = ({ online }: { online: boolean }) => (
  <DeviceIcon className={styles.icon} data-online={(!useIsOld() && online) || undefined} />
);

interface BranchProps {
  leading: ReactNode;
  title: string;
  subtitle?: string | undefined;
  count: number;
  open: boolean;
  onTap: () => void;
}

/** The head of a site or an area. */
export const Branch = ({ leading, title, subtitle, count, open, onTap }: BranchProps) => (
  <button type="button" className={styles.row} aria-expanded={open} onClick={onTap}>
    {leading}
    <span className={styles.words}>
      <span className={styles.title}>
        <bdi>{title}</bdi>
      </span>{" "}
      {subtitle && (
        <span className={styles.detail}>
          <bdi>{subtitle}</bdi>
        </span>
      )}
    </span>{" "}
    {count > 0 && <span className={styles.count}>{count}</span>}
    <ChevronIcon className={styles.chevron} />
  </button>
);

interface LeafProps {
  leading: ReactNode;
  name: string;
  code?: string | undefined;
  search: string;
  state: { label: string; color: string } | undefined;
  to: () => Path;
}

const Leaf = ({ leading, name, code, search, state, to }: LeafProps) => (
  <button type="button" className={styles.row} onClick={() => navigateTo(to())}>
    {leading}
    <span className={styles.words}>
      <span className={styles.name}>
        <bdi>
          <BoldSubString text={name} search={search} />
        </bdi>
      </span>{" "}
      {code && (
        <span className={styles.code}>
          <BoldSubString text={code} search={search} />
        </span>
      )}
    </span>{" "}
    {state && <NowPill {...state} />}
  </button>
);

const DowntimeRow = ({ site: { id, name } }: { site: PlaceSite }) => (
  <button
    type="button"
    className={`${styles.row} ${styles.downtime}`}
    onClick={() => navigateTo(pathTo("/places/:id/downtime", { id, name }))}
  >
    <KsIconChip icon={DowntimeIcon} color={Ks.palette.warning} size={36} />
    <span className={styles.words}>
      <span className={styles.title}>{S.dtTitle}</span> <span className={styles.detail}>{S.dtTitleBody}</span>
    </span>
    <ChevronIcon className={styles.chevron} />
  </button>
);
