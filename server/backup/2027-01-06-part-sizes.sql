-- Unpacked, in bytes: an account mustn't hold more than a process can read.
alter table backup_parts add column size int not null default 0;
update backup_parts set size = octet_length(content);
