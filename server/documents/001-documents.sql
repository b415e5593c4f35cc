-- Records that players read, listen to and write under rights.
create table documents (
  -- The collection and the id, "Users/abc".
  path text collate "C" primary key,
  collection text collate "C" not null,
  data jsonb not null,
  -- Grows with every change, also from a deleted record to its successor.
  version bigint not null,
  -- The last writes, so that one which a device sends again counts once.
  writes text[] not null,
  -- By the database's clock, which all processes share.
  changed timestamptz not null default now()
);

-- The same for what may be lost when the database crashes: written faster.
create unlogged table live_documents (like documents including defaults including indexes);

create index documents_of_collection on documents (collection, path);
