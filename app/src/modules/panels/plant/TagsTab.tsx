/*
 * Lists a plant's tags with their current values, narrowed by a search text and by area. The tags
 * are first prepared for searching, then filtered, then cut to a maximum number of rows; each step
 * is remembered, so new values from the panel don't repeat them. Values and alarms are looked up
 * by the tag's id when a row is drawn.
 */
import { startTransition, useMemo, useState } from "react";
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import { Ks, KsCard, KsChoiceChips, KsSearchField, useGridColumns } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { searchable } from "@/utils/searchable";
import { byPlace, EndlessList } from "@/widgets/EndlessList";
import styles from "./plant.module.css";
import type { PlantAlarm, PlantTag, TagValue } from "./plantRecords";
import { groupOf, worstAlarms } from "./plantRules";
import { WithReason } from "./PlantSummary";
import { showValue, tagDetail } from "./plantWording";

/**
 * Limits the rows and not the search. With 1,000 matches the count says 1,000, the list holds 400
 * and the line below it speaks of 600 more.
 */
const mostRows = 400;

interface Props {
  tags: readonly PlantTag[];
  values: ReadonlyMap<string, TagValue>;
  alarms: readonly PlantAlarm[];
}

export const TagsTab = ({ tags, values, alarms }: Props) => {
  const [wanted, setWanted] = useState("");
  // Null stands for all areas. Tags without an area form a group of their own and can be chosen
  // too.
  const [group, setGroup] = useState<string | null>(null);
  const columns = useGridColumns({ phone: 1, tablet: 2, large: 3 });
  // A transition, so that rendering the rows doesn't delay the typed text.
  const search = (text: string) => startTransition(() => setWanted(searchable(text)));

  // Depends on the tags alone, so typing doesn't prepare them again. The id and the label are both
  // included, so either finds the tag. They pass through the same function as the typed text,
  // without which the two could not be compared.
  const entries = useMemo(
    () => tags.map((tag) => ({ tag, group: groupOf(tag.id), words: searchable(`${tag.id}\n${tag.label}`) })),
    [tags],
  );
  // A tag must be in the chosen area and contain the wanted text; the text may stand anywhere in
  // its words.
  const found = useMemo(
    () =>
      entries.filter((entry) => (group === null || entry.group === group) && entry.words.includes(wanted)),
    [entries, group, wanted],
  );
  const rows = useMemo(() => found.slice(0, mostRows).map(({ tag }) => tag), [found]);
  const worst = worstAlarms(alarms);

  // Stands after the hooks, since a return before them would change their number between renders.
  if (tags.length === 0) return <p className={styles.nothing}>{S.ptNoTagsHere}</p>;
  return (
    <>
      <KsSearchField instant placeholder={S.ptSearch} onSearch={search} />
      <Groups tags={tags} chosen={group} onChange={setGroup} />
      <output className={styles.quiet}>{S.ptTagCount(found.length)}</output>
      {rows.length === 0 ? (
        <p className={styles.nothing}>{S.ptNoMatch}</p>
      ) : (
        <KsCard padding={0} className={styles.tags}>
          <EndlessList items={rows} keyOf={byPlace} columns={columns} gap={0} ahead={180} rowHeight={58}>
            {(tag) => {
              // A tag may have no entry yet. Both fields are then undefined, and the row shows a
              // missing value rather than a bad one.
              const { v, bad } = values.get(tag.id) ?? {};
              return <TagRow tag={tag} value={v} bad={bad} priority={worst.get(tag.id)?.priority} />;
            }}
          </EndlessList>
        </KsCard>
      )}
      {found.length > mostRows && <p className={styles.quiet}>{S.ptMore(found.length - mostRows)}</p>}
    </>
  );
};

interface GroupsProps {
  tags: readonly PlantTag[];
  chosen: string | null;
  onChange: (group: string | null) => void;
}

/**
 * The set removes repeated groups, and the chips appear from two groups on, as a choice with a
 * single area would change nothing.
 */
const Groups = memo(({ tags, chosen, onChange }: GroupsProps) => {
  const groups = [...new Set(tags.map(({ id }) => groupOf(id)))].toSorted();
  const options = [
    { value: null, label: S.ptAllAreas },
    ...groups.map((value) => ({ value, label: value || S.ptNoArea })),
  ];
  return (
    groups.length > 1 && (
      <KsChoiceChips<string | null> label={S.ptArea} options={options} value={chosen} onChange={onChange} />
    )
  );
});

interface RowProps {
  tag: PlantTag;
  value: unknown;
  bad: string | undefined;
  /** The priority of its most urgent alarm. */
  priority: number | undefined;
}

/**
 * Priorities 1 and 2 get the danger color and higher numbers the warning color; without an alarm
 * there is no color. A bad value replaces the number, its units and the alarm mark, and its reason
 * opens on hover or tap. The extra words for an alarm say what the color alone would show.
 */
const TagRow = memo(({ tag, value, bad, priority }: RowProps) => {
  const color =
    priority === undefined ? undefined : Ks.ink(priority <= 2 ? Ks.palette.danger : Ks.palette.warning);
  return (
    <div className={styles.tag}>
      <div className={styles.names}>
        <bdi>{tag.label}</bdi>
        <bdi className={styles.quiet}>{tagDetail(tag)}</bdi>
      </div>
      {bad === undefined ? (
        <bdi className={styles.value}>
          {color && <span className={styles.spoken}>{S.ptInAlarm} </span>}
          <strong style={{ color }}>{showValue(value, tag)}</strong>
          {tag.units && <span className={styles.quiet}> {tag.units}</span>}
        </bdi>
      ) : (
        <WithReason reason={bad}>
          <span className={`${styles.bad} ${styles.quiet}`}>
            <ErrorIcon />
            {S.ptBadValue}
          </span>
        </WithReason>
      )}
    </div>
  );
});
