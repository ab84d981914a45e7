/*
 * Offers the things that can go on Home, grouped into sections, narrowed by one search text and
 * toggled in place. The search state lives in the sheet and is applied before the sections get
 * their entries. A tap ends in layout.setShown, and the changed order comes back through props, so
 * a row keeps no state of its own. A section remembers only how many of its entries it renders.
 */
import { useState } from "react";
import { KsIconChip, KsSearchField, KsSheet, KsSwitchTile } from "@/config/themes";
import type { ModalState } from "@/config/themes/overlay/Modal";
import { S } from "@/generated/S";
import { searchable } from "@/utils/searchable";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { ChoiceRow } from "@/widgets/pick/ChoiceRow";
import type { Entry } from "./catalogue";
import type { Arrangement } from "./useLayout";
import type { WallPanel } from "./useWallPanel";
import styles from "./WallHomePanel.module.css";

const atOnce = 60;

/** Every switch is saved at once, so there is nothing to confirm. */
export const AddWidgetSheet = ({
  panel: { offers, layout, failure, reload },
  ...modal
}: ModalState & { panel: WallPanel }) => {
  const [search, setSearch] = useState("");
  // Both sides go through searchable, so they are compared in the same form. An entry without a
  // code is searched by its name alone.
  const matches = ({ name, code = "" }: Entry) => searchable(`${name}\n${code}`).includes(searchable(search));
  // Sections left without entries are dropped, headings included, so an empty list below means
  // that nothing matched or nothing is on offer.
  const sections = [
    { title: S.whWidgets, entries: offers.widgets, asSwitches: true },
    { title: S.whDashboards, entries: offers.dashboards },
    { title: S.whScenes, entries: offers.scenes },
    { title: S.whGroups, entries: offers.groups },
    { title: S.whDevices, entries: offers.devices },
  ]
    .map(({ title, entries, asSwitches = false }) => ({
      title,
      asSwitches,
      entries: entries.filter(matches),
    }))
    .filter(({ entries }) => entries.length > 0);

  return (
    <KsSheet
      {...modal}
      tall
      title={S.whAddWidgetsHome}
      top={<KsSearchField instant placeholder={S.whSearch} onSearch={setSearch} />}
    >
      {failure !== undefined && <LoadFailed small error={failure} onRetry={reload} />}
      {sections.map((section) => (
        <Section key={section.title} {...section} search={search} layout={layout} />
      ))}
      {sections.length === 0 && failure === undefined && (
        <p className={styles.nothing}>{S.whNoMatches(search)}</p>
      )}
    </KsSheet>
  );
};

interface SectionProps {
  title: string;
  entries: readonly Entry[];
  asSwitches: boolean;
  search: string;
  layout: Arrangement;
}

const Section = ({ title, entries, asSwitches, search, layout }: SectionProps) => {
  const [count, setCount] = useState(atOnce);
  // Renders more of thousands of devices when the last one scrolls into view.
  const watchEnd = (end: HTMLElement | null) => {
    // When count changes, React runs the returned cleanup and attaches a fresh observer, which
    // reports at once if the marker is still in view. So the list keeps growing until the marker
    // leaves the screen. With 130 entries the count goes 60, 120, 180, and at 180 the marker is
    // gone.
    const watch = new IntersectionObserver(([seen]) => seen?.isIntersecting && setCount(count + atOnce));
    if (end) watch.observe(end);
    return () => watch.disconnect();
  };
  return (
    <section className={styles.section}>
      <h3>{title}</h3>
      {entries.slice(0, count).map(({ key, name, sub, icon, color }) => {
        const isShown = layout.order.includes(key);
        const turn = () => layout.setShown(key, !isShown);
        return asSwitches ? (
          <KsSwitchTile
            key={key}
            title={name}
            subtitle={sub}
            icon={icon}
            tint={color}
            activeTrackColor={color}
            contentPadding={20}
            value={isShown}
            onChanged={turn}
          />
        ) : (
          <ChoiceRow
            key={key}
            many
            name={name}
            detail={sub}
            search={search}
            leading={<KsIconChip icon={icon} color={color} size={36} />}
            chosen={isShown}
            onTap={turn}
          />
        );
      })}
      {entries.length > count && <div ref={watchEnd} />}
    </section>
  );
};
