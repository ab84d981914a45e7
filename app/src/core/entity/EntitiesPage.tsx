import { useState, type ReactNode } from "react";
import { useSearchParams } from "react-router";
import SearchIcon from "~icons/material-symbols/search-rounded";
import { KsAppBar, KsIconButton, OvAppSearchBar } from "@/config/themes";
import { S } from "@/generated/S";

interface Props {
  title: string;
  subtitle?: string | undefined;
  /** Draws the list. `search` is the text to look for, empty at first; undefined while nobody searches. */
  children: (search: string | undefined) => ReactNode;
}

/** A list under its title, or under a search field when the address says `search=true`. */
export const EntitiesPage = ({ children, ...titles }: Props) => {
  const [query] = useSearchParams();
  return query.get("search") === "true" ? (
    <SearchPage>{children}</SearchPage>
  ) : (
    <TitlePage {...titles}>{children}</TitlePage>
  );
};

const TitlePage = ({ title, subtitle, children }: Props) => {
  const [query, setQuery] = useSearchParams();
  // The rest of the query says which list it is.
  const startSearch = () =>
    setQuery([...query].filter(([name]) => name !== "search").concat([["search", "true"]]));
  const search = <KsIconButton icon={SearchIcon} label={S.search} onClick={startSearch} />;
  return (
    <>
      <KsAppBar title={title} subtitle={subtitle} actions={search} />
      <main>{children(undefined)}</main>
    </>
  );
};

/** Stored in the page's history entry, so that people find the other results when they return from one. */
const searchedFor = () => (history.state as { searchedFor?: string } | null)?.searchedFor ?? "";

const SearchPage = ({ children }: Pick<Props, "children">) => {
  const [text, setText] = useState(searchedFor);
  const search = (text: string) => {
    setText(text);
    history.replaceState({ ...history.state, searchedFor: text }, "");
  };
  return (
    <>
      <OvAppSearchBar initial={text} onSearch={search} />
      <main>{children(text.trim())}</main>
    </>
  );
};
