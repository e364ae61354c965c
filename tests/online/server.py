#!/usr/bin/env python3
"""A small server for the game's accounts and community, on this machine only. It keeps everything in memory.

    tests/online/server.py --play [options of the game]    starts it, and the game pointed at it
    tests/online/server.py --port 8123                     starts it alone, and prints the options for a game

Tests steer it with forms posted to /test: see Server.steer.
"""
import argparse
import base64
import hashlib
import itertools
import json
import pathlib
import random
import ssl
import subprocess
import sys
import tempfile
import threading
import time
import urllib.parse
from dataclasses import dataclass, field
from http.server import BaseHTTPRequestHandler, ThreadingHTTPServer

HOST, HASH, SALT = "cloud.test", "TestHash" * 7, "TestSalt" * 4
TOP_SCORES = 50


def md5(text):
    return hashlib.md5(text.encode()).hexdigest()


def to_base64(text):
    return base64.b64encode(text.encode()).decode()


class Refusal(Exception):
    """The code is the key of one of the game's texts."""

    def __init__(self, code, about=""):
        super().__init__(f"<ERROR=tCloudError{code}#{about}>")


class Form(dict):
    def __missing__(self, name):
        raise Refusal("BadRequest", name)

    def number(self, name):
        try:
            return int(self[name])
        except ValueError:
            raise Refusal("BadRequest", name) from None


@dataclass
class Save:
    name: str
    text: str
    properties: list

    def block(self, known_digest=None):
        digest = md5(self.text + SALT)
        head = "".join(f" {key}={value}" for key, value in self.properties)
        return f"<##SAVE_{self.name}={digest}{head}>{'' if digest == known_digest else self.text}</##SAVE>"


@dataclass
class Account:
    id: int
    mail: str
    newsletter: bool = False
    name: str = ""
    ban: str = ""
    secret: tuple = ()  # what the game sends is as good as the password, so it is not kept as it comes
    saves: dict = field(default_factory=dict)  # by name in lower case
    scores: dict = field(default_factory=dict)  # by campaign: points, games

    def set_password(self, digest):
        salt = random.SystemRandom().randbytes(16)
        self.secret = salt, hashlib.pbkdf2_hmac("sha256", digest.encode(), salt, 1000)

    def has_password(self, digest):
        return hashlib.pbkdf2_hmac("sha256", digest.encode(), self.secret[0], 1000) == self.secret[1]

    def blocks(self, known_digests):
        return "".join(save.block(known_digests.get(name)) for name, save in self.saves.items()) or "<NO_SAVE>"


@dataclass
class Campaign:
    """What the community has said of a project. It lasts while the project is changed or taken back."""

    id: int
    author: Account
    save_name: str
    ratings: list = field(default_factory=list)
    difficulties: list = field(default_factory=list)
    games: int = 0
    games2: int = 0

    @property
    def save(self):
        return self.author.saves.get(self.save_name)

    @property
    def is_public(self):
        return bool(self.save) and ("active", "1") in self.save.properties and not self.author.ban

    @property
    def values(self):
        told = dict(self.save.properties)
        rating = sum(self.ratings) / max(1, len(self.ratings))
        difficulty = sum(self.difficulties) / max(1, len(self.difficulties))
        return {"id": self.id, "title": told.get("title", ""), "account_id": self.author.id,
                "player_name": to_base64(self.author.name), "author_difficulty": told.get("author_difficulty", 1),
                "missions": told.get("missions", 1), "nation": told.get("nation", 1), "rating_cnt": len(self.ratings),
                "rating_avrg": rating, "rating_weight": sum(self.ratings) / (len(self.ratings) + 1),
                "difficulty_cnt": len(self.difficulties), "difficulty_avrg": difficulty,
                "difficulty_lvl": round(difficulty) or 1, "totalgames_cnt": self.games, "totalgames2_cnt": self.games2}

    def row(self):
        return ",".join(f"{key}={value}" for key, value in self.values.items())


def announced_digests(form):
    return {name.removeprefix("DataMD5_"): digest for name, digest in form.items() if name.startswith("DataMD5_")}


class Actions:
    """One method for each action of the protocol, under the action's name."""

    def __init__(self):
        self.accounts = {}  # by e-mail
        self.campaigns = {}  # by author's id and name of the save
        self.account_ids = itertools.count(1)

    def answer(self, form):
        try:
            for name, value in {"Hash": HASH, "GameName": "Thalvoren", "GameVersion": "1.0.0.0", "SID": ""}.items():
                if form[name] != value:
                    raise Refusal("BadRequest", name)
            action = form["Action"]
            if not action[:1].isupper() or not hasattr(self, action):
                raise Refusal("UnknownAction")
            return getattr(self, action)(form)
        except Refusal as refusal:
            return str(refusal)

    def account(self, form, needs_password=True):
        account = self.accounts.get(form["Mail"].lower())
        if not account:
            raise Refusal("UnknownAccount")
        if needs_password and not account.has_password(form["Password"]):
            raise Refusal("WrongPassword")
        return account

    def public_campaigns(self):
        return [campaign for campaign in self.campaigns.values() if campaign.is_public]

    def campaign(self, form):
        for campaign in self.public_campaigns():
            if campaign.id == form.number("SaveId"):
                return campaign
        raise Refusal("BadRequest", "SaveId")

    # --- Accounts and their saves.

    def RegisterV2(self, form):
        mail = form["Mail"].lower()
        if mail in self.accounts:
            raise Refusal("AccountExists")
        account = Account(next(self.account_ids), mail, form["Newsletter"] == "1")
        account.set_password(form["Password"])
        self.accounts[mail] = account
        return self.LoginV2(form)

    def LoginV2(self, form):
        account = self.account(form)
        known = {name.lower(): digest for name, digest in announced_digests(form).items()}
        return (f"<LOGIN_OK><MIN_SAVE_DELAY=2><EVERY_ENTER_LOGINS=0><ACCOUNT_ID={account.id}>"
                f"<NEWSLETTER={int(account.newsletter)}><PLAYER_NAME={to_base64(account.name)}><CLAN_ID=0><CLAN_TAG=>"
                f"<BAN_INFO={account.ban}>{account.blocks(known)}")

    def LoadGameSaveV2(self, form):
        return self.account(form).blocks({})

    def StoreGameSaveV2(self, form):
        account = self.account(form)
        saves = {}
        for name, digest in announced_digests(form).items():
            save = account.saves.get(name.lower())
            if f"SaveData_{name}" in form:
                names = (f"SaveData_{name}_prop_{i}" for i in itertools.count())
                sent = itertools.takewhile(lambda prop: f"{prop}_name" in form, names)
                save = Save(name, form[f"SaveData_{name}"], [(form[f"{p}_name"], form[f"{p}_value"]) for p in sent])
            if not save or md5(save.text + SALT) != digest:
                raise Refusal("MissingSaveData", name)
            saves[name.lower()] = save
        account.saves = saves
        for name in saves:
            if name.startswith("lep"):
                self.campaigns.setdefault((account.id, name), Campaign(len(self.campaigns) + 1, account, name))
        return "<SAVE_OK>"

    def ChangePassword(self, form):
        self.account(form).set_password(form["NewPassword"])
        return "<CHANGE_OK>"

    def DeleteAccount(self, form):
        self.accounts.pop(self.account(form).mail).saves.clear()
        return "<OK>"

    def SendResetPassword(self, form):
        self.account(form, needs_password=False)  # no letter leaves this machine; the request is on record
        return "<SEND_RESETPASSWORD_OK>"

    def SetNewsletter(self, form):
        self.account(form).newsletter = form["Newsletter"] == "1"
        return "<OK>"

    # --- The community.

    def Multi_ChangePlayerName(self, form):
        account, name = self.account(form), form["PlayerName"]
        if any(other is not account and other.name.lower() == name.lower() for other in self.accounts.values()):
            raise Refusal("NameTaken")
        account.name = name
        return "<CHANGENAME_OK>"

    def SetGameSaveParamsV2(self, form):
        campaign = self.campaign(form)
        for name, votes in ("Difficulty", campaign.difficulties), ("Rating", campaign.ratings):
            if name in form:
                if form.number("Prev" + name) in votes:
                    votes.remove(form.number("Prev" + name))
                votes.append(form.number(name))
        campaign.games += "IncreaseGamesCount" in form
        campaign.games2 += "IncreaseGames2Count" in form
        return "<SETPARAMS_OK>"

    def GetGameSaveV2(self, form):
        campaign = self.campaign(form)
        project = f"<##SAVE>{campaign.save.text}</##SAVE>" if form["RetSave"] == "1" else ""
        return f"<PARAMS>{campaign.row()}</PARAMS>{project}"

    def GetGameSavesListV2(self, form):
        found = self.public_campaigns()
        if form["Author"]:
            author = base64.b64decode(form["Author"]).decode().lower()
            if all(account.name.lower() != author for account in self.accounts.values()):
                return "<AUTHOR_NOT_FOUND>"
            found = [campaign for campaign in found if campaign.author.name.lower() == author]
        if form.number("Difficulty"):
            found = [campaign for campaign in found if campaign.values["difficulty_lvl"] == form.number("Difficulty")]
        if "OnlyId" in form:
            found = [campaign for campaign in found if str(campaign.id) in form["OnlyId"].split(";")]
        order = {0: "totalgames_cnt", 1: "rating_weight", 2: "id", 4: "totalgames2_cnt"}.get(form.number("SortByType"))
        found.sort(key=lambda campaign: -campaign.values[order] if order else random.random())
        page = found[form.number("StartIndex"):][:form.number("MaxCount")]
        return f"<TOTAL_COUNT={len(found)}>" + "".join(f"<SAVE>{campaign.row()}</SAVE>" for campaign in page)

    def Multi_SetTopScore(self, form):
        account, guid, score = self.account(form), form["CampaignGuid"], form.number("Score")
        if form["SessionHash"] != md5(f"{guid}{score}{form['SessionID']}{form['SessionKey']}{SALT}"):
            raise Refusal("BadRequest", "SessionHash")
        best, games = account.scores.get(guid, (score, 0))
        account.scores[guid] = max(best, score), games + 1
        return "<SETSCORE_OK>"

    def Multi_GetScoreLeaderboard(self, form):
        guid = form["CampaignGuid"]
        ranked = sorted((a for a in self.accounts.values() if guid in a.scores), key=lambda a: -a.scores[guid][0])
        shown = ranked[:TOP_SCORES]
        if form["IncludePlayerScore"] == "2" and (own := self.account(form)) not in shown:
            shown.append(own)

        def row(account):
            points, games = account.scores.get(guid, (0, 0))
            position = ranked.index(account) + 1 if account in ranked else 0
            return (f"<SCORE_PLAYER>ACCOUNT_ID={account.id},NAME={to_base64(account.name)},POSITION={position},"
                    f"POINTS={points},GAMES={games}</SCORE_PLAYER>")

        return "".join(map(row, shown))


class Server(ThreadingHTTPServer):
    def __init__(self, port):
        super().__init__(("127.0.0.1", port), Handler)
        self.lock = threading.Lock()
        self.steer(Form(do="reset"))

    def steer(self, form):
        """do=reset       forgets everything
        do=file        serves `text` (Base64) at `path`
        do=misbehave   for the next request, or the next of the action or path `for`; `times` for more than one:
                       status, delay (seconds), close, cut, wrongDigest (a save's name), reply, redirect, mutate (a seed),
                       untrusted (redirects to a server with a certificate of its own making)
        do=behave      forgets what is left of that
        do=seen        answers with the requests so far, as JSON: path, fields in order, how many were open at once
        """
        if form["do"] == "reset":
            self.actions, self.files, self.faults, self.seen, self.open = Actions(), {}, [], [], 0
        elif form["do"] == "file":
            self.files[form["path"]] = base64.b64decode(form["text"])
        elif form["do"] == "misbehave":
            if "untrusted" in form:
                form["redirect"] = start_untrusted_server()
            self.faults += [form] * int(form.get("times", 1))
        elif form["do"] == "behave":
            self.faults = []
        return json.dumps(self.seen if form["do"] == "seen" else "done")

    def take_fault(self, name):
        for fault in self.faults:
            if fault.get("for", name) == name:
                self.faults.remove(fault)
                return fault
        return {}

    def handle_error(self, request, client_address):
        if not isinstance(sys.exc_info()[1], ConnectionError):  # games hang up when they lose interest
            super().handle_error(request, client_address)


def start_untrusted_server():
    """Gives the address of a file there. Nothing is wrong with the certificate but that nobody vouches for it."""
    context = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
    with tempfile.NamedTemporaryFile() as pem:
        pem.write(subprocess.run("openssl req -x509 -newkey ed25519 -noenc -keyout - -subj /CN=127.0.0.1 "
                                 "-addext subjectAltName=IP:127.0.0.1".split(), check=True, capture_output=True).stdout)
        pem.flush()
        context.load_cert_chain(pem.name)
    server = Server(0)
    server.files["/"] = b"<OK>"
    server.socket = context.wrap_socket(server.socket, server_side=True)
    threading.Thread(target=server.serve_forever, daemon=True).start()
    return f"https://127.0.0.1:{server.server_port}/"


def spoil(reply, fault):
    if "wrongDigest" in fault:
        head = f"<##SAVE_{fault['wrongDigest']}=".encode()
        reply = reply.replace(head, head + b"0")
    if "mutate" in fault:
        dice, reply = random.Random(fault["mutate"]), bytearray(reply)
        for _ in range(dice.randint(1, 8)):
            at = dice.randrange(min(len(reply), dice.choice([200, 100000])) + 1)
            reply[at:at + dice.randint(0, 9)] = dice.choice([dice.randbytes(3), b"", b"<", b">", b"=", b"-" + b"9" * 12])
    return bytes(reply)


class Handler(BaseHTTPRequestHandler):
    def do_GET(self):
        self.serve([])

    def do_POST(self):
        body = self.rfile.read(int(self.headers["Content-Length"]))
        fields = urllib.parse.parse_qsl(body.decode(), keep_blank_values=True)
        if self.path != "/test":
            return self.serve(fields)
        with self.server.lock:
            answer = self.server.steer(Form(fields))
        self.send(200, answer.encode())

    def serve(self, fields):
        server, form = self.server, Form(fields)
        with server.lock:
            server.open += 1
            server.seen.append({"path": self.path, "fields": fields, "open": server.open})
            fault = server.take_fault(form.get("Action", self.path))
        time.sleep(float(fault.get("delay", 0)))
        with server.lock:
            server.open -= 1
            if fault.keys() & {"status", "reply", "close", "redirect"}:
                reply = fault.get("reply", "").encode()
            elif self.path == "/Game/Server.php":
                reply = server.actions.answer(form).encode()
            else:
                reply = server.files.get(self.path)
        if "close" not in fault:
            status = 302 if "redirect" in fault else 404 if reply is None else int(fault.get("status", 200))
            self.send(status, spoil(reply or b"", fault), fault)

    def send(self, status, reply, fault=()):
        self.send_response(status)
        self.send_header("Content-Type", "text/plain; charset=utf-8")
        self.send_header("Content-Length", str(len(reply) + ("cut" in fault)))
        if "redirect" in fault:
            self.send_header("Location", fault["redirect"])
        self.end_headers()
        self.wfile.write(reply)

    def log_message(self, *_):
        pass


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--port", type=int, default=0)
    parser.add_argument("--play", nargs=argparse.REMAINDER, help="start the game, with the options that follow")
    given = parser.parse_args()
    server = Server(given.port)
    options = ["--community", "--cloud", f"{HOST},{HASH},{SALT}", "--map-host", f"{HOST}=127.0.0.1:{server.server_port}"]
    print(server.server_port, "./play " + " ".join(options), sep="\n", flush=True)
    threading.Thread(target=server.serve_forever, daemon=True).start()
    if given.play is not None:
        sys.exit(subprocess.call([pathlib.Path(__file__).resolve().parents[2] / "play", *options, *given.play]))
    sys.stdin.read()  # ends with whoever started it, or with Ctrl-D


if __name__ == "__main__":
    main()
