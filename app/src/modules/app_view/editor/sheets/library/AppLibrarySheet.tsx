/*
 * Shows the kinds of tiles that can be added, and closes its layer with the key of the tapped one.
 * The search text and the category are the only state, and the groups to show are worked out from
 * them on each render. Any search text takes precedence over the category and hides the chips. The
 * category is kept meanwhile, so clearing the search returns to it.
 */
import { useState } from "react";
import {
  KsChoiceChips,
  KsPressable,
  KsSearchField,
  KsSheet,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { appKindIcon } from "../../../kinds/kindIcons";
import { appKindName, appLibraryName } from "../../../kinds/kindNames";
import { Nothing, Section } from "../parts/SettingsSheet";
import { appLibrary, kindsMatching } from "./appLibrary";
import styles from "./AppLibrarySheet.module.css";

/** Every kind of tile, by category or by search. A tap closes the sheet with the kind's key. */
export const AppLibrarySheet = ({ layer }: { layer: LayerHandle<string> }) => {
  const [query, setQuery] = useState("");
  // Must be a key in `appLibrary`: an unknown one gives no groups, and so an empty sheet without a
  // message.
  const [category, setCategory] = useState("home");
  // Search results form a single group, even when nothing matches. That group has no title, as
  // titles appear only from two groups on, and its empty list is what brings up the message.
  const groups = query
    ? [{ key: "found", kinds: kindsMatching(query) }]
    : (appLibrary.find(({ key }) => key === category)?.groups ?? []);
  return (
    <KsSheet
      {...modalOf(layer)}
      tall
      title={S.edAdd}
      top={
        <>
          <KsSearchField instant placeholder={S.edSearchWidgets} onSearch={setQuery} />
          {!query && (
            <div className={styles.categories}>
              <KsChoiceChips
                label={S.edAdd}
                options={appLibrary.map(({ key, icon }) => ({
                  value: key,
                  label: appLibraryName(key),
                  icon,
                }))}
                value={category}
                onChange={setCategory}
              />
            </div>
          )}
        </>
      }
    >
      <div key={query || category} ref={showStart} className={styles.groups}>
        {groups.map(({ key, kinds }) => (
          <Section key={key} title={groups.length > 1 ? appLibraryName(key) : undefined}>
            {kinds.length === 0 && <Nothing>{S.edNoWidgetMatch}</Nothing>}
            <div className={styles.kinds}>
              {kinds.map((kind) => {
                const Icon = appKindIcon(kind);
                return (
                  <KsPressable key={kind} className={styles.kind} onTap={() => layer.close(kind)}>
                    <Icon />
                    <span>{appKindName(kind)}</span>
                  </KsPressable>
                );
              })}
            </div>
          </Section>
        ))}
      </div>
    </KsSheet>
  );
};

/**
 * Scrolls the list's parent back to the top. The list is keyed by search or category, so a change
 * of either mounts a new element and React calls this ref again. Keep it outside the component: a
 * function made on each render would be called on each render, and scroll people away from where
 * they were. It gets null when the element goes.
 */
const showStart = (list: HTMLElement | null) => list?.parentElement?.scrollTo(0, 0);
