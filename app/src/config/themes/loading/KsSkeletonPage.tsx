import { S } from "@/generated/S";
import styles from "./KsSkeletonPage.module.css";
import { layouts, type KsSkeletonKind } from "./skeletonLayouts";

interface Props {
  /** The kind of content, whose shape the placeholders have. */
  kind?: KsSkeletonKind;
  /** Rows or fields; each kind has a number of its own. */
  count?: number;
  /** For a list whose rows are side by side. */
  columns?: number;
  /** In pixels, where nothing around it has any. */
  padding?: number;
}

/** Stands in for a page or a part of it while its content loads. */
export const KsSkeletonPage = ({ kind = "list", count, columns, padding }: Props) => {
  const Layout = layouts[kind];
  return (
    <output className={styles.page} style={{ padding }} aria-label={S.ksLoading} data-loading>
      <Layout count={count} columns={columns} />
    </output>
  );
};

export const KsSkeletonList = (props: Omit<Props, "kind">) => <KsSkeletonPage {...props} kind="list" />;
