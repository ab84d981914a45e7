import { useState, type UIEvent } from "react";
import { KsFigure, KsFigures } from "@/config/themes";
import { S } from "@/generated/S";
import { cellText, type Report, type ReportColumn } from "./report";
import styles from "./ReportsSection.module.css";

interface Props {
  report: Report;
  dayColumns: readonly ReportColumn[];
  totalFields: readonly ReportColumn[];
}

/** A year of many devices has thousands of rows, over which a phone would stand still: more come as people scroll. */
const atOnce = 100;

export const ReportTable = ({ report: { totals, days }, dayColumns, totalFields }: Props) => {
  const [drawn, draw] = useState(atOnce);
  const drawMore = ({ currentTarget: box }: UIEvent<HTMLElement>) => {
    if (drawn < days.length && box.scrollHeight - box.scrollTop < 4 * box.clientHeight) draw(drawn + atOnce);
  };
  return (
    <>
      {totals && (
        <KsFigures plain>
          {totalFields.map((field) => (
            <KsFigure key={field.key} label={field.label} value={cellText(totals, field)} />
          ))}
        </KsFigures>
      )}
      {days.length > 0 ? (
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- The arrow keys scroll what has the focus.
        <section className={styles.days} tabIndex={0} aria-label={S.repTitle} onScroll={drawMore}>
          <table>
            <thead>
              <tr>
                {dayColumns.map(({ key, label }) => (
                  <th key={key} scope="col">
                    {label}
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>
              {days.slice(0, drawn).map((day, index) => (
                // eslint-disable-next-line react/no-array-index-key -- Rows have no name of their own and never move.
                <tr key={index}>
                  {dayColumns.map((column) => (
                    <td key={column.key}>{cellText(day, column)}</td>
                  ))}
                </tr>
              ))}
            </tbody>
          </table>
        </section>
      ) : (
        totals && <p>{S.repNoDays}</p>
      )}
    </>
  );
};
