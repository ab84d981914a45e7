/*
 * Shows the pieces for choosing, from tabs to menu chips, and the messages and dialogs that
 * buttons open. Several controls are tied to the same state on purpose, so that a choice made in
 * one can be seen in its relatives. The last button opens `Split` in a full-screen dialog and
 * passes it the function that closes it.
 */
import { useState } from "react";
import BellIcon from "~icons/material-symbols/notifications-outline-rounded";
import {
  Ks,
  KsAppBar,
  KsButton,
  KsChipField,
  KsChipRow,
  KsChoiceChips,
  KsEmptyState,
  KsFab,
  KsFilterChips,
  KsGradientHeader,
  KsGroup,
  KsMenuChip,
  KsRow,
  KsSegmented,
  KsSplitView,
  KsTabs,
  showFullScreenDialog2,
  showSnack,
  whileBusy,
} from "@/config/themes";
import { S } from "@/generated/S";
import { Row } from "../Row";

export const title = "Tabs, segments and chips";

const nothing = () => undefined;
/**
 * Resolves after 1.5 seconds, long enough to see the busy display that `whileBusy` ties to it.
 */
const slowly = () => new Promise((resolve) => setTimeout(resolve, 1500));

export default function Choices() {
  const [tab, setTab] = useState(0);
  const [level, setLevel] = useState("info");
  // A list, since these chips allow several levels at once, while `level` holds a single one.
  const [many, setMany] = useState(["warning"]);
  // Undefined means that no severity is picked, which the menu chip shows through its `any` text.
  // Its options skip the first level, leaving "warning" and "critical".
  const [filter, setFilter] = useState<string>();
  // Must hold one of the orders, so the menu chip's handler falls back to "newest" when it is
  // called with undefined.
  const [order, setOrder] = useState("newest");
  const orders = [
    { value: "newest", label: S.alSortNewest },
    { value: "severity", label: S.alSortSeverity },
  ];
  // One set of props spread into four controls: the tabs in both headers, the bare tabs and the
  // first segmented control. Choosing 1 in any of them moves all four.
  const tabs = {
    label: "Site",
    value: tab,
    onChange: setTab,
    options: [
      { value: 0, label: S.devices(2) },
      { value: 1, label: S.alarms(2), count: 12 },
      { value: 2, label: S.notifications(2) },
    ],
  };
  const levels = [
    { value: "info", label: S.active },
    { value: "warning", label: S.warning, color: Ks.palette.warning },
    { value: "critical", label: S.critical, color: Ks.palette.danger },
  ];
  // Gives the levels the counts 7, 4 and 1 (7 - 3 × index). Each is merged into a new object, so
  // `levels` stays without counts for the other controls. The option is copied last, so a count of
  // its own would win.
  const counted = levels.map((option, index) => Object.assign({ count: 7 - 3 * index }, option));
  return (
    <>
      <KsAppBar title="North field" onBack={nothing} bottom={<KsTabs {...tabs} />} />
      <KsGradientHeader
        title={S.rstSmart}
        subtitle={S.rstSmartSub}
        onBack={nothing}
        bottom={<KsTabs {...tabs} />}
      />
      <KsTabs {...tabs} />
      <KsSegmented {...tabs} />
      <KsSegmented label={S.pcAlertLevel} options={levels} value={level} onChange={setLevel} />
      <KsChoiceChips label={S.pcAlertLevel} options={counted} value={level} onChange={setLevel} />
      <KsFilterChips label={S.pcAlertLevel} options={levels} value={many} onChange={setMany} wrap />
      <KsChipRow label="Filters">
        <KsMenuChip any={S.alAnySeverity} options={levels.slice(1)} value={filter} onChange={setFilter} />
        <KsMenuChip options={orders} value={order} onChange={(chosen = "newest") => setOrder(chosen)} />
      </KsChipRow>
      <KsChipField label={S.pcAlertLevel} options={levels} value={level} onChange={setLevel} />
      <Row>
        <KsButton look="outlined" onClick={() => showSnack(S.rhStopped)}>
          Snack bar
        </KsButton>
        <KsButton
          look="outlined"
          onClick={() =>
            showSnack(S.rhStopFailed, { lasting: true, action: { label: S.tryAgain, onTap: nothing } })
          }
        >
          Lasting, with an action
        </KsButton>
        <KsButton look="outlined" onClick={() => void whileBusy(slowly)}>
          Busy
        </KsButton>
        <KsButton
          look="outlined"
          onClick={() => void showFullScreenDialog2((close) => <Split close={close} />)}
        >
          Split view and floating button
        </KsButton>
      </Row>
    </>
  );
}

/**
 * A list of twenty alarms beside the detail of the chosen one. Going back from the list closes the
 * whole dialog, while `onLeave` clears the choice and leaves the dialog open.
 */
const Split = ({ close }: { close: () => void }) => {
  // The name of the tapped row, undefined at first. Without a name `detail` is undefined too, and
  // `hint` supplies what to show instead.
  const [chosen, setChosen] = useState<string>();
  return (
    <KsSplitView
      detail={chosen && <KsAppBar title={chosen} />}
      hint={<KsEmptyState icon={BellIcon} title={S.alSelectOne} />}
      onLeave={() => setChosen(undefined)}
    >
      <KsAppBar title="Alarms" onBack={close} />
      <div style={{ padding: 16 }}>
        <KsGroup>
          {Array.from({ length: 20 }, (_, index) => `Alarm ${index + 1}`).map((name) => (
            <KsRow key={name} icon={BellIcon} title={name} onTap={() => setChosen(name)} />
          ))}
        </KsGroup>
      </div>
      <KsFab label={S.alRaise} onTap={() => showSnack(S.done)} />
    </KsSplitView>
  );
};
