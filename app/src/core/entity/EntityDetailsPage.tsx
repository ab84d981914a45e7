import type { QueryKey } from "@tanstack/react-query";
import type { ReactNode } from "react";
import SearchOffIcon from "~icons/material-symbols/search-off-rounded";
import { KsEmptyState, KsGroup, KsValueRow } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { Contact } from "@/utils/contact";
import { KsPage } from "@/widgets/page/KsPage";

interface Props<T> {
  /** What the page is called until the entity has come, such as "Customer". */
  defaultTitle: string;
  subtitle: string;
  /** The entity's query key. */
  name: QueryKey;
  /** Gives nothing when the server has no such entity. */
  fetchEntity: () => Promise<T | null | undefined>;
  children: (entity: T) => ReactNode;
}

/** One entity to read: its name at the top, then what `children` draws. */
export const EntityDetailsPage = <T extends object>({
  defaultTitle,
  subtitle,
  name,
  fetchEntity,
  children,
}: Props<T>) => {
  const load = useLoad({ key: name, load: async () => (await fetchEntity()) ?? null });
  return (
    <KsPage
      title={(load.data && nameOf(load.data)) || defaultTitle}
      subtitle={subtitle}
      load={load}
      skeleton="detail"
    >
      {(entity) => (entity ? children(entity) : <NotFound />)}
    </KsPage>
  );
};

export const NotFound = () => <KsEmptyState icon={SearchOffIcon} title={S.requestedEntityDoesNotExists} />;

/** Companies and customers call their name a title. */
const nameOf = (entity: { name?: unknown; title?: unknown }): string | undefined =>
  [entity.title, entity.name].find((name) => typeof name === "string");

type Row = readonly [label: string, value: string | null | undefined];

/** Labels with their values; rows without one are left out. */
export const DetailsCard = ({ rows }: { rows: readonly Row[] }) => (
  <KsGroup>
    {rows.map(([label, value]) => (
      <KsValueRow key={label} label={label} value={value} stacked />
    ))}
  </KsGroup>
);

/** The details page of a company or a customer. */
export const ContactBasedDetailsPage = (props: Omit<Props<Contact>, "children">) => (
  <EntityDetailsPage {...props}>
    {(contact) => (
      <DetailsCard
        rows={[
          [S.title, contact.title],
          [S.country, contact.country],
          [S.city, contact.city],
          [S.stateOrProvince, contact.state],
          [S.postalCode, contact.zip],
          [S.address, contact.address],
          [S.address2, contact.address2],
          [S.phone, contact.phone],
          [S.email, contact.email],
        ]}
      />
    )}
  </EntityDetailsPage>
);
