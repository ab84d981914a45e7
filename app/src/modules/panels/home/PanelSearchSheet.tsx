/*
 * Runs a device search on one panel and lists what it finds in groups, with a button beside the
 * lights that can be added. The search starts with the sheet, and its reply goes through foundFrom
 * and groupFound to the list. Raising the round gives the load a new key, which makes it a new
 * search. Hosts added from here are kept in local state, because the list of a finished search
 * stays as it was.
 */
import { useId, useState } from "react";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import {
  Ks,
  KsButton,
  KsFormProblem,
  KsSheet,
  KsSpinner,
  KsStatusPill,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { panelReason, panelToasts } from "../rpc/panelFailure";
import { panelKeys } from "../rpc/panelKeys";
import { usePanelCall } from "../rpc/usePanelCall";
import { foundFrom, groupFound, groupHeading, kindNote, kindWord, type FoundItem } from "./found";
import styles from "./sheets.module.css";
import { hubKeys, type HubPanel } from "./useHub";

/** Lets the panel search for devices. Only WLED lights can be added from here. */
export const PanelSearchSheet = ({ layer, panel }: { layer: LayerHandle; panel: HubPanel }) => {
  const call = usePanelCall(panel.id);
  // Part of the load's key, so that two sheets for the same panel don't share a search.
  const sheet = useId();
  const [round, setRound] = useState(0);
  // Not cleared by a new round: a host added here stays marked even if the next reply doesn't
  // report it as added yet.
  const [addedHosts, setAddedHosts] = useState<readonly string[]>([]);
  const { data: found, error } = useLoad({
    key: panelKeys.of(panel.id, "scan", sheet, round),
    load: async () => foundFrom(await call("devices.scan", { seconds: 5 })),
    forget: true,
    freshFor: Infinity,
  });
  // The host identifies an addition, so only the button of that light is busy while others can
  // still be pressed.
  const add = useAction<FoundItem>({
    idOf: ({ host }) => host,
    async run({ name, host }) {
      // A light that reported no name is added under its address, so the panel doesn't get an
      // empty name.
      await call("devices.add", { kind: "wled", name: name || host, host });
      // Reached only when the call has succeeded. After a failure the button stays, and the light
      // can be tried again. The updater form keeps both hosts when two additions end close
      // together.
      setAddedHosts((hosts) => [...hosts, host]);
    },
    ...panelToasts,
    reloads: [hubKeys.all(panel.id)],
  });
  // Also hides the button for another search, so a new round can't begin before this one has a
  // result or an error.
  const isSearching = found === undefined && error === undefined;

  const ending = (item: FoundItem) => {
    // Checked first, so that a device the panel has shows the pill whatever its kind, and also to
    // a viewer who may not control the panel.
    if (item.added || addedHosts.includes(item.host))
      return <KsStatusPill dot label={S.pfAlreadyAdded} color={Ks.palette.success} />;
    // Without a host there is no address to send and nothing to tell the busy buttons apart.
    if (item.kind !== "wled" || !item.host || !panel.mayControl) return null;
    return (
      <KsButton look="outlined" busy={add.isBusy(item.host)} onClick={() => void add.run(item)}>
        {S.pfAddButton}
      </KsButton>
    );
  };

  return (
    <KsSheet
      {...modalOf(layer)}
      title={S.pfSearch}
      trailing={
        !isSearching && (
          <KsButton look="text" icon={RefreshIcon} onClick={() => setRound(round + 1)}>
            {S.pfSearchAgain}
          </KsButton>
        )
      }
    >
      <div className={styles.parts}>
        {isSearching && (
          <output className={styles.searching}>
            <KsSpinner size={36} />
            {S.pfSearching}
          </output>
        )}
        {error !== undefined && <KsFormProblem text={panelReason(error)} />}
        {found && (
          <output className={styles.quiet}>
            {found.length > 0 ? S.pfFoundCount(found.length) : S.pfFoundNone}
          </output>
        )}
        {groupFound(found ?? []).map(({ group, items }) => (
          <div key={group} className={styles.part}>
            <h3>{groupHeading(group)}</h3>
            <ul className={styles.part}>
              {items.map((item, at) => (
                // Two sticks of a kind may have no name and no address. The list of a search never changes.
                // oxlint-disable-next-line react/no-array-index-key
                <li key={at} className={styles.found}>
                  <div>
                    <strong>{item.name || kindWord(item.kind)}</strong>
                    <p className={styles.quiet}>
                      {[kindWord(item.kind), item.host, item.version].filter(Boolean).join(" · ")}
                    </p>
                    <p className={styles.quiet}>{kindNote(item.kind)}</p>
                  </div>
                  {ending(item)}
                </li>
              ))}
            </ul>
          </div>
        ))}
      </div>
    </KsSheet>
  );
};
